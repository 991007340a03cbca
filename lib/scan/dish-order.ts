import { lookupEntry, lookupWordLight } from '@/lib/dictionary/lookup'
import { lineDictionary } from '@/lib/picture-text/line-dictionary'
import { splitLine, type DishHit } from '@/lib/picture-text/words'
import { dishByName } from '@/lib/topics/dishes'
import type { MenuDish } from './menu'

// What the app knows of the dishes of a menu, and how to order one.

/** The dish of the library that has this name, or this other name. */
export function dishName(text: string): DishHit | null {
  const hit = dishByName(text)
  if (!hit) return null
  const { entry } = hit.dish
  const word = lookupWordLight(entry)
  return { entry, py: hit.py || word?.pinyin || '', m: word?.definitions[0] ?? '' }
}

const pinyinOf = (text: string): string =>
  splitLine(text, { ...lineDictionary([{ text }]), dish: dishName })
    .map(({ py }) => py)
    .filter(Boolean)
    .join(' ')

export interface ShownDish {
  /** The entry in the dictionary. */
  entry: string | null
  py: string
  en: string
}

export function dishShown({ name, plain, py, en }: MenuDish): ShownDish {
  const known = dishName(name)
  return {
    entry: known?.entry ?? (plain === name ? null : (dishName(plain)?.entry ?? null)),
    py: known?.py || py || pinyinOf(name),
    en: known?.m || en,
  }
}

interface Named {
  name: string
  py: string
}

export interface DishOrder extends Named {
  en: string
  price: string
  measure: Named
  /** Kinds of it, of which the guest takes one. */
  versions: Named[]
}

/** "Kung pao chicken" within a sentence; "BBQ pork" and "A La Carte" keep their capitals. */
const inSentence = (en: string) => en.replace(/^\p{Lu}(?=\p{Ll})/u, (letter) => letter.toLowerCase())

export function orderFor(dish: MenuDish): DishOrder {
  const { entry, py, en } = dishShown(dish)
  const measure = entry ? lookupEntry(entry)?.measureWord : undefined
  return {
    name: dish.name,
    py,
    en: dish.en ? inSentence(dish.en) : en,
    price: dish.price,
    measure: measure ? { name: measure.zh, py: measure.pinyin } : { name: '份', py: 'fèn' },
    versions: dish.versions.map(({ name, py }) => ({ name, py: py || pinyinOf(name) })),
  }
}

const FOURTH_TONE = /[àèìòùǜ]/
const OTHER_TONE = /[āēīōūǖáéíóúǘǎěǐǒǔǚ]/

/** What the guest says to the staff, for the dish itself or for one of its versions. */
export function orderSentence({ measure, en, ...dish }: DishOrder, version?: Named) {
  const { name, py } = version ?? dish
  // 一 changes its tone with the next one
  const one = FOURTH_TONE.test(measure.py) || !OTHER_TONE.test(measure.py) ? 'yí' : 'yì'
  return {
    zh: `我要一${measure.name}${name}。`,
    py: `Wǒ yào ${one} ${measure.py}${py && ` ${py}`}.`,
    en: en && !version ? `I want one ${en}.` : null,
  }
}
