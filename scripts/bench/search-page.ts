// Runs in the browser: builds the dictionary as the app does, then draws the home's words and searches as people type.
import { homeLists } from '@/lib/browse/home-lists'
import { getDb, type SqlValue } from '@/lib/database/connection'
import { initDatabase } from '@/lib/database/init'
import { breakDown } from '@/lib/search/breakdown'
import { computeSearchResults, searchWithSections } from '@/lib/search/search'

const WORDS = [
  ...['bank', 'make', 'light', 'to eat', 'restaurant', 'the weather', 'thank you', 'children', 'look for'],
  ...['Bruce Lee', 'how much is', 'university', 'shi', 'dong xi', 'nihao', 'zhongguo', 'Běijīng', 'wo3 men5'],
  ...['lüse', 'péngyou', 'duibuqi', 'feijichang', 'huashetianzu', '中hua', '我men', '人', '中国人', '银行'],
  ...[
    '学习汉语',
    '我们',
    '火车站',
    '不好意思',
    '飛機場',
    '中华人民共和国',
    '一心一意',
    '大学生',
    '今天天气很好',
  ],
]
/** As long as a search can be, and made of words that are everywhere. */
const LONG = [
  'my sister took all these books with her to the university where she studies history and literature, and now i have to buy a few of them again since i need them for the exam that i am going to take in may',
  'wo xiang mai zhe ge dong xi '.repeat(7),
  '我想买这个东西因为昨天朋友告诉我北京的天气很好所以我们一起去长城看看风景'.repeat(6),
  '2024年1月15日-'.repeat(18),
].map((text) => text.slice(0, 200))
const WARM_UP = ['water', 'mingtian', '老师', '电ying']
const MAX_LENGTH = 12
const QUERIES = 200

/** What the search box asks for while the words are typed. */
function typed(words: string[]): string[] {
  const queries = words.flatMap((word) => Array.from(word, (_, i) => word.slice(0, i + 1).trim()))
  return [...new Set(queries.filter((query) => query.length <= MAX_LENGTH))]
}

/** Milliseconds until the search screen knows what to show under its empty box. */
export async function measureHome(): Promise<number> {
  await initDatabase()
  const start = performance.now()
  homeLists()
  return performance.now() - start
}

/** Milliseconds for one query, and for its statements alone. */
export interface SearchTime {
  search: number
  sql: number
}

/** Milliseconds until a long text is searched and taken apart. */
export const measureLongSearches = (): number[] =>
  LONG.map((text) => {
    const start = performance.now()
    breakDown(text, searchWithSections(text, 50, { fuzzy: false })[0])
    return performance.now() - start
  })

export async function measureSearches(): Promise<SearchTime[]> {
  await initDatabase()
  const db = getDb()
  const { all } = db
  let statements: [string, SqlValue[] | undefined][] = []
  db.all = (sql, values) => {
    statements.push([sql, values])
    return all(sql, values)
  }
  const time = (work: () => void) => {
    const start = performance.now()
    work()
    return performance.now() - start
  }
  const measure = (query: string): SearchTime => {
    statements = []
    const search = time(() => computeSearchResults(query, query.toLowerCase(), 50, false))
    return { search, sql: time(() => statements.forEach(([sql, values]) => all(sql, values))) }
  }
  typed(WARM_UP).forEach(measure)
  const queries = typed(WORDS).slice(0, QUERIES)
  if (queries.length < QUERIES) throw new Error(`only ${queries.length} queries`)
  return queries.map(measure)
}
