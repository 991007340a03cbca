import type { Token } from '@/lib/dictionary/tokens'

/** The groups of animals in the order of their chips, with what one of them is and what they are together. */
const GROUPS: Record<string, { kind: string; name: string }> = {
  宠物: { kind: 'Pet', name: 'Pets' },
  家畜: { kind: 'Farm animal', name: 'Farm' },
  野生动物: { kind: 'Wild animal', name: 'Wild' },
  鸟类: { kind: 'Bird', name: 'Birds' },
  海洋生物: { kind: 'Sea creature', name: 'Fish and sea' },
  昆虫: { kind: 'Insect', name: 'Insects' },
  史前动物: { kind: 'Prehistoric animal', name: 'Prehistoric' },
  神兽: { kind: 'Mythical animal', name: 'Mythical' },
}

/** The names of the groups, by their keys. */
export const ANIMAL_GROUPS = Object.fromEntries(Object.entries(GROUPS).map(([key, { name }]) => [key, name]))

/** What an animal of the group is, in English; empty for a group that isn't known. */
export const animalKind = (group: string): string => (Object.hasOwn(GROUPS, group) ? GROUPS[group]!.kind : '')

/** The same after the Chinese word, which can be looked up. */
export function animalKindTokens(group: string): Token[] {
  const kind = animalKind(group)
  return kind ? [{ text: group }, { text: ` ${kind}` }] : []
}
