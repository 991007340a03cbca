import { packageFile, readText } from './package-file'

export interface CedictRow {
  traditional: string
  simplified: string
  /** Numbered syllables as written: "Bei3", "jing1". */
  syllables: string[]
  senses: string[]
  classifiers: { simplified: string; syllables: string[] }[]
}

type PackedRow = [string, string, string, string | string[], unknown, number[]]

/** CC-CEDICT, the community's Chinese–English dictionary. */
export function readCedict(): CedictRow[] {
  const module = readText(packageFile('cc-cedict/data/all.js'))
  const { all, classifierLookup } = JSON.parse(module.slice(module.indexOf('{')).replace(/;\s*$/, '')) as {
    all: PackedRow[]
    classifierLookup: [string, string, string][]
  }
  return all.map(([traditional, simplified, pinyin, senses, , classifiers]) => ({
    traditional,
    simplified,
    syllables: pinyin.split(' '),
    senses: [senses].flat(),
    classifiers: classifiers.map((index) => {
      const [, classifier, reading] = classifierLookup[index]!
      return { simplified: classifier, syllables: reading.split(' ') }
    }),
  }))
}
