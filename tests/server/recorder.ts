// Speaks in place of the people whose recordings the real server has: with eSpeak and SoX, where they are installed.
import { execFile, spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, mkdirSync, renameSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { promisify } from 'node:util'

const run = promisify(execFile)
const folder = '.cache/recordings'

let hasTools: boolean | undefined

export const canRecord = (): boolean =>
  (hasTools ??=
    !spawnSync('espeak-ng', ['--version']).error && / mp3 /.test(String(spawnSync('sox', ['--help']).stdout)))

/** The MP3 file of a text, made at the first question for it. A reading is written as "huan2". */
export async function record(text: string, reading?: string): Promise<string> {
  const words = reading ?? text
  const name = createHash('sha1').update(words).digest('hex')
  const file = join(folder, `${name}.mp3`)
  if (existsSync(file)) return file
  mkdirSync(folder, { recursive: true })
  const part = join(folder, `${name}-${process.pid}-${Date.now()}`)
  const voice = reading ? 'cmn-latn-pinyin+f3' : 'cmn+f3'
  await run('espeak-ng', ['-v', voice, '-s', '150', '-w', `${part}.wav`, '--', words])
  const trim = ['silence', '1', '0.01', '0.5%', 'reverse']
  await run('sox', [`${part}.wav`, '-C', '48', `${part}.mp3`, ...trim, ...trim, 'pad', '0.05', '0.1'])
  renameSync(`${part}.mp3`, file)
  rmSync(`${part}.wav`)
  return file
}

/** When each character is heard: as if all took the same time, and marks none. */
export async function timeCharacters(text: string) {
  const { stdout } = await run('soxi', ['-D', await record(text)])
  const characters = text.match(/\p{L}|\p{N}/gu) ?? []
  const each = (Number(stdout) - 0.15) / characters.length
  return characters.map((char, i) => ({ char, start: 0.05 + i * each, end: 0.05 + (i + 1) * each }))
}
