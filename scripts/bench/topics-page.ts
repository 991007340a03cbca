// Runs in the browser: the first time that the home shows its topics, and a search the topic of each row. What
// happens only once in a run needs a page loaded anew for each measurement.
import { homeLists } from '@/lib/browse/home-lists'
import { getDb, type SqlValue } from '@/lib/database/connection'
import { initDatabase } from '@/lib/database/init'
import { localDay } from '@/lib/local-day'
import { computeSearchResults } from '@/lib/search/search'
import { entryTopic } from '@/lib/topics/entry-libraries'
import { LIBRARIES, TOPIC_KEYS } from '@/lib/topics/libraries'
import { readTopicFile } from '@/lib/topics/topic-files'
import { allTopics } from '@/lib/topics/topics'

const METHODS = ['all', 'first', 'exec'] as const
type Statement = [method: (typeof METHODS)[number], sql: string, values: SqlValue[]]

/** What the app asked of the database and read from files, to be done again without the app. */
export interface BareWork {
  statements: Statement[]
  files: string[]
}

const duration = (work: () => void) => {
  const start = performance.now()
  work()
  return performance.now() - start
}

export async function measureApp(what: 'home' | 'search'): Promise<{ ms: number; work: BareWork }> {
  await initDatabase()
  const db = getDb()
  const statements: Statement[] = []
  for (const method of METHODS) {
    const run = db[method] as (sql: string, values?: SqlValue[]) => never
    db[method] = (sql: string, values: SqlValue[] = []) => {
      statements.push([method, sql, values])
      return run(sql, values)
    }
  }
  const ms = duration(() => {
    if (what === 'home') {
      homeLists()
      allTopics(localDay(new Date()))
    } else computeSearchResults('fish', 'fish', 50, false).forEach(({ entry }) => entryTopic(entry))
  })
  const files = TOPIC_KEYS.map((key) => JSON.stringify(readTopicFile(LIBRARIES[key].page.name)))
  return { ms, work: { statements, files } }
}

export async function measureBare({ statements, files }: BareWork): Promise<number> {
  await initDatabase()
  const db = getDb()
  return duration(() => {
    for (const [method, sql, values] of statements) db[method](sql, values)
    for (const file of files) JSON.parse(file)
  })
}
