import { createHash } from 'node:crypto'
import { readFileSync } from 'node:fs'
import { canRecord, record, timeCharacters } from '../recorder'
import { refuse, Reply, type Call } from '../router'
import type { RouteModule } from '../stand-in'

const WORDS = '/cdn/audio/azure-xiaoxiao'
const SENTENCES = '/cdn/audio/cv3-female-beijing'

const toKey = (text: string) => Buffer.from(text).toString('hex')
const fromKey = (key: string) => Buffer.from(key, 'hex').toString()

/** The words and sentences of the first HSK level, and a few characters in another reading. */
export const recordingRoutes: RouteModule = () => {
  const hasVoice = canRecord()
  const lines = (file: string) => readFileSync(`content/${file}`, 'utf8').split('\n')
  const words = lines('hsk/words.tsv').flatMap((line) => {
    const [, level, word] = line.split('\t')
    return level === '1' ? toKey(word!) : []
  })
  const readings = [`${toKey('还')}-huan2`, `${toKey('长')}-zhang3`, `${toKey('得')}-dei3`]
  const lists = {
    words: [...new Set([...words, ...readings])],
    examples: [
      ...new Set(lines('examples/hsk1.txt').flatMap((line) => toKey(line.split(' | ')[1] ?? '') || [])),
    ],
  }

  const manifest =
    (member: keyof typeof lists) =>
    ({ headers }: Call) => {
      if (!hasVoice) refuse(404, 'No recordings without espeak-ng and sox')
      const body = JSON.stringify({ [member]: lists[member] })
      const etag = `"${createHash('sha1').update(body).digest('hex')}"`
      return new Reply(headers['if-none-match'] === etag ? 304 : 200, body, { ETag: etag })
    }
  const listed = (member: keyof typeof lists, { params }: Call): string =>
    hasVoice && lists[member].includes(params.key!) ? params.key! : refuse(404, 'No such recording')
  const sound = async (file: Promise<string>) =>
    new Reply(200, readFileSync(await file), { 'Content-Type': 'audio/mpeg' })

  return {
    [`GET ${WORDS}/manifest.json`]: manifest('words'),
    [`GET ${SENTENCES}/manifest.json`]: manifest('examples'),
    [`GET ${WORDS}/words/:key.mp3`]: (call) => {
      const [text = '', reading] = listed('words', call).split('-')
      return sound(record(fromKey(text), reading))
    },
    [`GET ${SENTENCES}/examples/:key.mp3`]: (call) => sound(record(fromKey(listed('examples', call)))),
    [`GET ${SENTENCES}/chars/:key.json`]: (call) => timeCharacters(fromKey(listed('examples', call))),

    'POST /api/tts': ({ headers, body }) => {
      const speech = `http://${headers.host}/cdn/speech/${toKey(String(body.text))}`
      return hasVoice
        ? { available: true, url: `${speech}.mp3`, timingsUrl: `${speech}.json` }
        : { available: false }
    },
    'GET /cdn/speech/:key.mp3': ({ params }) => sound(record(fromKey(params.key!))),
    'GET /cdn/speech/:key.json': async ({ params }) =>
      (await timeCharacters(fromKey(params.key!))).map(({ char, ...times }) => ({ text: char, ...times })),
  }
}
