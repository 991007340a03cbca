import type { BrowseCounts } from '@/lib/database/browse-counts'
import type { CARD_SHAPES } from '@/lib/hsk/card-rows'
import type { Palette, TintName } from '@/lib/theme/palettes'

/** How the badge of a word list looks: `hue` on a wash of `tint`. */
export interface CategoryLook {
  label: string
  tint: TintName
  hue: keyof Palette['category']
}

/**
 * A word list that gathers one kind of words: idioms, names. (The `category` of an entry is something else, its
 * topic.) All that the app knows of such a list stands in its record here.
 */
export interface SpecialCategory extends CategoryLook {
  key: string
  /** What its words are called after a count. */
  noun: string
  /** What the list is called on its page. */
  heading: string
  /** The SQL condition that its entries meet. */
  where: string
  /** Its name among the stored counts. */
  count: keyof BrowseCounts['special']
  /** The menu of orders on its page, and the one that it begins with. */
  sorts: 'standard' | 'pinyin-frequency' | 'polyphones'
  defaultSort: 'frequency' | 'readings-desc'
  /** How many of its most common words its card draws from, and how they are laid out there. */
  sample: { limit: number; shape: keyof typeof CARD_SHAPES }
  /** Its sentence in the about sheet of all categories, with the words in it that can be tapped. */
  about: [text: string, ...words: { text: string; pinyin?: string }[]]
  /** Its Chinese name and what its words have in common, at the top of its page. */
  name: string
  pinyin: string
  line: string
  /** What its page tells about it. */
  introduction: string[]
}

export const kangxiBadge: CategoryLook = { label: 'Kangxi', tint: 'kangxi', hue: 'kangxi' }

export const SEVERAL_READINGS = 'SELECT simplified FROM dictionary GROUP BY simplified HAVING COUNT(*) > 1'

export const specialCategories: SpecialCategory[] = [
  {
    key: 'polyphones',
    label: 'Polyphone',
    tint: 'violet',
    hue: 'violet',
    noun: 'characters',
    heading: 'polyphones',
    where: `entry_id = simplified AND vulgar IS NULL AND simplified IN (${SEVERAL_READINGS})`,
    count: 'polyphones',
    sorts: 'polyphones',
    defaultSort: 'readings-desc',
    sample: { limit: 150, shape: 'singles' },
    about: [
      'Characters read in more than one way (多音字), each reading with its own meaning. 长 is cháng, long, and zhǎng, to grow.',
      { text: '多音字' },
      { text: '长', pinyin: 'cháng' },
    ],
    name: '多音字',
    pinyin: 'duōyīnzì',
    line: 'one written form, several readings',
    introduction: [
      'A polyphone is written one way and read in more than one way, each reading with its own meaning.',
      'The dictionary gives each reading its own entry. This list shows each written form once, with all its readings.',
    ],
  },
  {
    key: 'chengyu',
    label: 'Chengyu',
    tint: 'emerald',
    hue: 'emerald',
    noun: 'idioms',
    heading: 'idioms',
    where: "type = 'idiom' AND vulgar IS NULL AND length(simplified) = 4",
    count: 'chengyu',
    sorts: 'pinyin-frequency',
    defaultSort: 'frequency',
    sample: { limit: 100, shape: 'idiom' },
    about: [
      'Set idioms of four characters (成语), many from old stories, like 画蛇添足, to draw legs on a snake.',
      { text: '成语' },
      { text: '画蛇添足' },
    ],
    name: '成语',
    pinyin: 'chéngyǔ',
    line: 'four characters each',
    introduction: [
      'Chengyu are set idioms of four characters, many of them from classical stories.',
      'This list holds every entry the dictionary marks as an idiom that has four characters. Longer idioms are in the dictionary, but not on this list.',
    ],
  },
  {
    key: 'proper-nouns',
    label: 'Proper Nouns',
    tint: 'pink',
    hue: 'pink',
    noun: 'entries',
    heading: 'proper nouns',
    where: "type = 'proper noun' AND vulgar IS NULL",
    count: 'properNouns',
    sorts: 'standard',
    defaultSort: 'frequency',
    sample: { limit: 300, shape: 'mixed' },
    about: ['Names of people, places, brands, films and books.'],
    name: '专有名词',
    pinyin: 'zhuānyǒu míngcí',
    line: 'names of people, places and things',
    introduction: [
      'Proper nouns are names: people, places, brands, films, books and more.',
      'This list holds every entry the dictionary marks as a proper noun.',
    ],
  },
  {
    key: 'measure-words',
    label: 'Measure Word',
    tint: 'sky',
    hue: 'sky',
    noun: 'classifiers',
    heading: 'measure words',
    // many are a noun or a verb in the first place: "verb/measure word"
    where: "'/' || type || '/' LIKE '%/measure word/%' AND vulgar IS NULL",
    count: 'measureWords',
    sorts: 'pinyin-frequency',
    defaultSort: 'frequency',
    sample: { limit: 150, shape: 'singles' },
    about: [
      'The word between a number and a noun, like 本 in 三本书, three books.',
      { text: '三' },
      { text: '本', pinyin: 'běn' },
      { text: '书' },
    ],
    name: '量词',
    pinyin: 'liàngcí',
    line: 'between a number and a noun',
    introduction: [
      'A measure word goes between a number and a noun, as in 三本书, three books.',
      'This list holds every entry the dictionary marks as a measure word.',
    ],
  },
  {
    key: 'phrases',
    label: 'Phrase',
    tint: 'amberDeep',
    hue: 'amber',
    noun: 'expressions',
    heading: 'phrases',
    where: "type = 'phrase' AND vulgar IS NULL",
    count: 'phrases',
    sorts: 'standard',
    defaultSort: 'frequency',
    sample: { limit: 300, shape: 'mixed' },
    about: ['Proverbs, sayings and set phrases that are not four-character idioms.'],
    name: '熟语',
    pinyin: 'shúyǔ',
    line: 'proverbs, sayings and set phrases',
    introduction: [
      'Proverbs, sayings and set phrases that are not four-character idioms.',
      'This list holds every entry the dictionary marks as a phrase.',
    ],
  },
]

export const findCategory = (key: string | undefined): SpecialCategory | undefined =>
  specialCategories.find((category) => category.key === key)
