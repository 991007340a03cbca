import { createHash } from 'node:crypto'
import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import countries from 'flag-icons/country.json'
import type { LibraryPhoto } from '@/lib/topics/library'
import type { TopicLibraryName } from '@/lib/topics/topic-files'
import { contentFile } from '../../dictionary/sources/files'
import { readRecords } from '../files'
import type { DrawingSet } from './drawings/drawings'

const FOLDER = 'topics/pictures'

/** A picture of a topic's item, as it lies in content/. */
export interface ListedPicture {
  library: TopicLibraryName
  entry: string
  /** The name of a photo without its ending, or that of a drawing in its set. */
  name: string
  set?: DrawingSet
  photo: LibraryPhoto
}

/** Low on the foreheads of our figures: flat boxes keep their hats. */
const PORTRAIT: Partial<LibraryPhoto> = { width: 960, height: 720, focus: [50, 36] }

/** Everything in content/topics/pictures/, in order. */
export function readPictures(): ListedPicture[] {
  const credits = readCredits()
  return readRecords(`${FOLDER}/pictures.txt`).flatMap(({ fields: [line = ''] }) => {
    const [library, entry = '', ...pictures] = line.split(' ')
    return pictures.map((picture) => {
      const [name = '', set] = picture.split(':').reverse() as [string, DrawingSet?]
      const credit = set ? drawingCredit(set, name) : credits(name)
      return {
        library: library as TopicLibraryName,
        entry,
        name,
        set,
        photo: { file: fileName(entry, picture), ...credit, ...(library === 'people' && PORTRAIT) },
      }
    })
  })
}

const fileName = (entry: string, picture: string) =>
  `${Buffer.from(entry).toString('hex')}-${createHash('sha1').update(picture).digest('hex').slice(0, 6)}.webp`

export const photoPath = (name: string) => fileURLToPath(contentFile(`${FOLDER}/${name}.webp`))

const sentenceCase = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

function readCredits() {
  const [, ...rows] = readFileSync(contentFile(`${FOLDER}/credits.tsv`), 'utf8')
    .trimEnd()
    .split('\n')
  const credits = new Map(rows.map((row) => [row.split('\t')[0], row.split('\t')]))
  return (name: string) => {
    const row = credits.get(name)
    if (!row) throw new Error(`content/${FOLDER}/credits.tsv has no ${name}`)
    const [, author = '', licence = '', licenceUrl = '', source = '', changes = '', band] = row
    return {
      title: titleOf(source),
      author,
      licence,
      licenceUrl,
      source,
      changes: sentenceCase([changes, 'resized'].filter(Boolean).join(', ')),
      ...(band && { band: Number(band) }),
    }
  }
}

/** The address of a photo's page ends in its title. */
function titleOf(source: string): string {
  const [, file = ''] = /File:([^?#]+)$/.exec(source) ?? []
  return decodeURIComponent(file)
    .replace(/\.\w+$/, '')
    .replaceAll('_', ' ')
}

const CREDITS = {
  own: { author: 'kavlo', licence: '', licenceUrl: '', source: '' },
  noto: {
    author: 'Google',
    licence: 'Apache License 2.0',
    licenceUrl: 'https://www.apache.org/licenses/LICENSE-2.0',
    source: 'https://github.com/googlefonts/noto-emoji',
    changes: 'Put on a plain ground',
  },
  flag: {
    author: 'Panayiotis Lipiridis',
    licence: 'MIT License',
    licenceUrl: 'https://github.com/lipis/flag-icons/blob/main/LICENSE',
    source: 'https://github.com/lipis/flag-icons',
    changes: 'Put on a plain ground',
  },
} satisfies Record<DrawingSet, Partial<LibraryPhoto>>

const countryName = (flag: string) => countries.find(({ code }) => code === flag)?.name

const drawingCredit = (set: DrawingSet, name: string) => ({
  title: set === 'flag' ? `${countryName(name)} (flag)` : sentenceCase(name.replaceAll('-', ' ')),
  ...CREDITS[set],
})
