import { expect, test } from 'vitest'
import { androidVoiceRows, chineseVoices, PHONE_DEFAULT_VOICE, resolveVoiceId } from './voices'

const voice = (id: string, network = id.endsWith('network'), country = 'CN') => ({ id, country, network })
const labels = (rows: ReturnType<typeof androidVoiceRows>) =>
  rows.map(({ region, label, sub }) => `${region} ${label}: ${sub}`).slice(1)

test('only voices that speak Mandarin count', () => {
  const languages = ['zh-CN', 'zh_TW', 'cmn-CN', 'zh', 'zh-Hans-CN', 'zh-HK', 'yue-HK', 'zh-yue', 'en-US']
  const voices = languages.map((language) => ({ id: language, language, needsNetwork: false }))
  expect(chineseVoices(voices).map(({ id, country }) => `${id} ${country}`)).toEqual([
    'zh-CN CN',
    'zh_TW TW',
    'cmn-CN CN',
    'zh CN',
    'zh-Hans-CN CN',
  ])
})

test('voices that come twice are one, and those without a name are numbered after the others', () => {
  const rows = androidVoiceRows([
    voice('cmn-tw-x-ctd-network'),
    voice('zh-TW-language', false, 'TW'),
    voice('zh-CN-language'),
    voice('cmn-cn-x-cce-local'),
    voice('CMN-CN-x-ccc-network'),
    voice('cmn-cn-x-ccc-local'),
    voice('cmn-cn-x-ccc-network'),
  ])
  expect(rows[0]).toBe(PHONE_DEFAULT_VOICE)
  expect(labels(rows)).toEqual([
    'CN Female 1: Offline',
    'CN Male 2: Offline',
    'CN Voice 3: Offline',
    'TW Male 1: Needs internet',
    'TW Voice 2: Offline',
  ])
  expect(rows[1]!.id).toBe('cmn-cn-x-ccc-local')
})

test.each([
  ['the stored voice while it is there', 'b-network', ['a', 'b-network'], 'b-network'],
  ['an offline mainland voice when it is gone', 'gone', ['c-network', 'a'], 'a'],
  ['the phone’s own choice when all need the network', null, ['c-network'], null],
])('speaks with %s', (_, stored, ids, expected) => {
  const taiwanese = voice('t', false, 'TW')
  const rows = androidVoiceRows([...(expected ? [taiwanese] : []), ...ids.map((id) => voice(id))])
  expect(resolveVoiceId(stored, rows)).toBe(expected)
})
