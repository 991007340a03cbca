import type { Spoken } from './spoken'

/** What a sign or unit beside a number stands for: it is said with the number. */
export interface Sign extends Spoken {
  kind: 'money' | 'temperature' | 'unit' | 'percent'
  /** In English, after 1 and after other numbers. */
  one: string
  many: string
}

const money = (han: string, pinyin: string, one: string, many: string): Sign => ({
  kind: 'money',
  han,
  pinyin,
  one,
  many,
})

const unit = (han: string, pinyin: string, one: string): Sign => ({
  kind: 'unit',
  han,
  pinyin,
  one,
  many: `${one}s`,
})

const degree = (one: string, many: string): Sign => ({
  kind: 'temperature',
  han: '度',
  pinyin: 'dù',
  one,
  many,
})

const share = (han: string, pinyin: string, en: string): Sign => ({
  kind: 'percent',
  han,
  pinyin,
  one: en,
  many: en,
})

const MILLILITER = unit('毫升', 'háoshēng', 'milliliter')
const LITER = unit('升', 'shēng', 'liter')
const CELSIUS = { ...degree('degree Celsius', 'degrees Celsius'), notes: ['摄氏度 shèshìdù in full'] }
export const PERCENT = share('百分之', 'bǎi fēn zhī', 'percent')

export const UNITS: Record<string, Sign> = {
  mL: MILLILITER,
  ml: MILLILITER,
  mg: unit('毫克', 'háokè', 'milligram'),
  mm: unit('毫米', 'háomǐ', 'millimeter'),
  kg: { ...unit('公斤', 'gōngjīn', 'kilogram'), notes: ['Also 千克 qiānkè'] },
  km: unit('公里', 'gōnglǐ', 'kilometer'),
  cm: unit('厘米', 'límǐ', 'centimeter'),
  m: unit('米', 'mǐ', 'meter'),
  g: unit('克', 'kè', 'gram'),
  l: LITER,
  L: LITER,
}

export const SIGNS: Record<string, Sign> = {
  ...UNITS,
  '¥': money('元', 'yuán', 'yuan', 'yuan'),
  $: money('美元', 'měiyuán', 'US dollar', 'US dollars'),
  '€': money('欧元', 'ōuyuán', 'euro', 'euros'),
  '℃': CELSIUS,
  '°C': CELSIUS,
  '°c': CELSIUS,
  '°': degree('degree', 'degrees'),
  '%': PERCENT,
  '‰': share('千分之', 'qiān fēn zhī', 'per thousand'),
}
