import { expect, test } from 'vitest'
import type { OcrLine, OcrResult, Quad, ScanAiLine } from '@/lib/picture-text/records'
import { aiLineFrom, aiResultFrom, applyLineSplits } from './ai-result'
import { menuFrom, type PhotoBox } from './menu'

const word = { s: 0, e: 2, t: '小心', py: 'xiǎoxīn' }
const line = { keep: true, text: '小心地滑', en: 'Slippery', fixes: 0, words: [word] }

test('lines of the AI that make no sense count as unanswered, words outside their line are dropped', () => {
  expect(aiLineFrom(line)).toEqual(line)
  for (const odd of [null, 'text', {}, { ...line, keep: 'yes' }, { ...line, text: 5 }, { ...line, text: '' }])
    expect(aiLineFrom(odd)).toBeNull()
  const words = [word, { ...word, e: 9 }, { ...word, s: 0.5 }, { ...word, s: 2 }, null]
  expect(aiLineFrom({ ...line, words })!.words).toEqual([word])
  expect(aiLineFrom({ ...line, words: 'x', en: null, fixes: -1 })).toMatchObject({
    words: [],
    en: '',
    fixes: 0,
  })
  expect([aiResultFrom({ lines: {} }), aiResultFrom({ lines: [] })?.units]).toEqual([null, []])
})

const ocrLine = (text: string): OcrLine => {
  const chars = [...text].map((_, i): Quad => [
    [i, 0],
    [i + 1, 0],
    [i + 1, 1],
    [i, 1],
  ])
  return { text, score: 1, box: [chars[0]![0], chars.at(-1)![1], chars.at(-1)![2], chars[0]![3]], chars }
}

test('a line that the AI takes for two becomes two, and others keep what belongs to them', () => {
  const texts = ['第一', '地铁站出口', '请排', '队']
  const ocr: OcrResult = {
    w: 9,
    h: 9,
    lines: texts.map(ocrLine),
    bands: texts.map((text) => [...text].map(() => [0, 1])),
  }
  const answer = (more: Partial<ScanAiLine>): ScanAiLine => ({
    keep: true,
    text: '地铁站出口',
    fixes: 1,
    words: [],
    ...more,
  })
  const pieces = [
    { s: 0, en: 'Station' },
    { s: 3, en: 'Exit' },
  ]
  const words = [
    { s: 0, e: 3, t: '地铁站', py: '' },
    { s: 3, e: 5, t: '出口', py: '' },
  ]
  const split = (second: ScanAiLine) =>
    applyLineSplits(ocr, {
      title: '',
      version: '',
      lines: [null, second, null, null],
      units: [
        { lines: [2, 3], en: 'Queue' },
        { lines: [1, 2], en: 'Gone' },
      ],
    })
  const cut = split(answer({ pieces, words }))
  expect(cut.ocr.lines.map(({ text }) => text)).toEqual(['第一', '地铁站', '出口', '请排', '队'])
  expect(cut.ocr.lines[2]!.box[0]).toEqual([3, 0])
  expect(cut.ocr.bands!.map((bands) => bands.length)).toEqual([2, 3, 2, 2, 1])
  expect(cut.ai.lines[2]).toMatchObject({ text: '出口', en: 'Exit', words: [{ s: 0, e: 2 }] })
  expect(cut.ai.units).toEqual([{ lines: [3, 4], en: 'Queue' }])

  const across = [{ s: 2, e: 4, t: '站出', py: '' }]
  expect(split(answer({ pieces, words: across })).ocr).toBe(ocr)
  expect(split(answer({ pieces: [pieces[0]!, { s: 5, en: '' }] })).ocr).toBe(ocr)
})

test('a menu keeps dishes with a name and boards with a place', () => {
  const boxes: PhotoBox[] = [
    [0, 0, 100, 50],
    [200, 10, 300, 60],
  ]
  const dishes = [
    { name: ' 牛肉面 ', lines: [0, 1, 7], addon: 'true', versions: [{ name: '牛肉面' }, { name: '大碗' }] },
    { name: ' ' },
    null,
  ]
  const boards = [
    { name: '面食', box: [0, 0, 500, 1000], sign: 9 },
    { name: '热菜', box: [500, 0, 500, 1000] },
  ]
  const menu = menuFrom({ version: '1', kind: 'menu', boards, dishes }, boxes)
  expect(menu.dishes).toMatchObject([
    { name: '牛肉面', plain: '牛肉面', addon: false, versions: [], box: [0, 0, 300, 60] },
  ])
  expect(menu.boards).toMatchObject([{ name: '面食', signBox: null }])
  expect(menuFrom({ version: '1', kind: 'products', boards, dishes }, boxes).dishes).toEqual([])
})
