import { devWarn } from '@/lib/dev-log'
import { allPeople } from '@/lib/topics/people'

/** The entry ids of the people that a text names. */
export interface NameMatches {
  /** Their whole English name is the text. */
  full: string[]
  /** The text is one of several words of their name. */
  word: string[]
}

const PARTICLES = new Set(
  'the of and von van der den de del della la le da di du bin ibn al el jr sr'.split(' '),
)

/** Whether a text looks like a person's name: a capital, then only letters and what stands between names. */
export function isNameQuery(text: string): boolean {
  const name = text.trim()
  return (
    name.length >= 3 &&
    /^[A-Z]/.test(name) &&
    /^[\p{L} .'-]+$/u.test(name) &&
    !/[\u2E80-\u{10FFFF}]/u.test(name)
  )
}

export const nameWords = (name: string): string[] => [
  ...new Set(
    name
      .toLowerCase()
      .split(/[\s\-·.,]+/)
      .filter((word) => word.length >= 3 && !PARTICLES.has(word)),
  ),
]

let index: { full: Map<string, Set<string>>; word: Map<string, Set<string>> } | undefined

function buildIndex() {
  const full = new Map<string, Set<string>>()
  const word = new Map<string, Set<string>>()
  const add = (map: typeof full, key: string, entry: string) =>
    map.set(key, (map.get(key) ?? new Set()).add(entry))
  try {
    for (const { name, entry } of allPeople()) {
      const fullName = name?.trim().toLowerCase()
      if (!fullName) continue
      add(full, fullName, entry)
      for (const part of nameWords(fullName)) add(word, part, entry)
    }
  } catch (error) {
    devWarn('person-names: people.json unreadable', error)
  }
  return { full, word }
}

export function peopleNamed(text: string): NameMatches {
  index ??= buildIndex()
  const key = text.trim().toLowerCase()
  const full = index.full.get(key) ?? new Set()
  const word = index.word.get(key) ?? new Set()
  return { full: [...full], word: [...word].filter((entry) => !full.has(entry)) }
}
