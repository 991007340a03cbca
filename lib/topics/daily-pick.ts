import { hashString, seededRandom, shuffled } from '@/lib/random'

interface PickOptions<Item> {
  /** How many items a day. */
  count: number
  /** Keeps picks from different lists apart. */
  salt: string
  key: (item: Item) => string
  group?: (item: Item) => string | null | undefined
  /** How many groups a day shows when it can. */
  minGroups?: number
}

interface Group<Item> {
  name: string
  /** Its part of all items. */
  share: number
  left: Item[]
  taken: number
}

const mixed = <Item>(items: readonly Item[], seed: string): Item[] =>
  shuffled(items, seededRandom(hashString(seed)))

/**
 * The items of a day, the same on every device. All have their turn before one comes again, and every day shows
 * the groups in proportion to their sizes.
 */
export function dailyPick<Item>(items: readonly Item[], day: number, options: PickOptions<Item>): Item[] {
  const { count, salt, key } = options
  const pool = inKeyOrder(items, key)
  if (count <= 0) return []
  if (pool.length <= count) return mixed(pool, `${salt}:all:${day}`)

  const daysOfCycle = Math.ceil(pool.length / count)
  const cycle = Math.floor(day / daysOfCycle)
  const groups = groupsOfCycle(pool, `${salt}:${cycle}`, options.group)
  const shown: Item[] = []
  let today: Item[] = []
  // what a day shows depends on what the days before it took
  for (let i = cycle * daysOfCycle; i <= day; i++) {
    today = nextDay(groups, shown.length, options)
    shown.push(...today)
  }
  return today.length < count ? [...today, ...again(shown, today, options)] : today
}

function inKeyOrder<Item>(items: readonly Item[], key: (item: Item) => string): Item[] {
  const byKey = new Map<string, Item>()
  for (const item of items) if (!byKey.has(key(item))) byKey.set(key(item), item)
  return [...byKey.keys()].sort().map((each) => byKey.get(each)!)
}

function groupsOfCycle<Item>(pool: Item[], seed: string, group: PickOptions<Item>['group']): Group<Item>[] {
  const members = new Map<string, Item[]>()
  for (const item of pool) {
    const name = group?.(item) ?? ''
    members.set(name, [...(members.get(name) ?? []), item])
  }
  return mixed([...members.keys()].sort(), `${seed}:groups`).map((name) => {
    const items = members.get(name)!
    return { name, share: items.length / pool.length, left: mixed(items, `${seed}:${name}`), taken: 0 }
  })
}

/** Scores that differ by less are equal: then the first group in the order of the cycle goes first. */
const NEARLY_EQUAL = 1e-9

function nextDay<Item>(groups: Group<Item>[], taken: number, options: PickOptions<Item>): Item[] {
  const { count, minGroups = 1 } = options
  const today: Item[] = []
  const seen = new Set<Group<Item>>()
  while (today.length < count) {
    let open = groups.filter(({ left }) => left.length > 0)
    if (open.length === 0) break
    const unseen = open.filter((group) => !seen.has(group))
    if (seen.size < minGroups && unseen.length > 0) open = unseen

    const behind = (group: Group<Item>) => group.share * (taken + today.length + 1) - group.taken
    const next = open.reduce((best, group) => (behind(group) > behind(best) + NEARLY_EQUAL ? group : best))
    today.push(next.left.shift()!)
    next.taken++
    seen.add(next)
  }
  return today
}

/** Fills up the last day of a cycle with items that were shown before, new groups first. */
function again<Item>(shown: Item[], today: Item[], options: PickOptions<Item>): Item[] {
  const { count, group = () => null, minGroups = 1 } = options
  const filling: Item[] = []
  const groups = new Set(today.map((item) => group(item) ?? ''))
  const fill = (fits: (item: Item) => boolean) => {
    for (const item of shown) {
      if (today.length + filling.length >= count) return
      if (today.includes(item) || filling.includes(item) || !fits(item)) continue
      filling.push(item)
      groups.add(group(item) ?? '')
    }
  }
  fill((item) => groups.size < minGroups && !groups.has(group(item) ?? ''))
  fill(() => true)
  return filling
}
