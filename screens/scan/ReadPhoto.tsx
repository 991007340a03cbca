import { Suspense, useCallback, useMemo, useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { lookupReadingByPinyinLight, lookupWordLight } from '@/lib/dictionary/lookup'
import type { SearchResult } from '@/lib/dictionary/entry'
import type { NumberReading } from '@/lib/numbers/reading'
import { joinOf, shownJoins, shownUnits } from '@/lib/picture-text/ai-units'
import { GLYPH_BANDS_VERSION } from '@/lib/picture-text/glyph-bands'
import { lineDictionary } from '@/lib/picture-text/line-dictionary'
import type { LineBands, OcrResult } from '@/lib/picture-text/records'
import type { WordPlace } from '@/lib/picture-text/taps'
import { displayLines, offlineWords } from '@/lib/picture-text/words'
import { getScan, updateScan, type Scan } from '@/lib/scan/store'
import { NumberPopup } from '@/screens/dictionary/NumberPopup'
import { makeStyles } from '@/ui/make-styles'
import { UnknownWordPopup } from '@/ui/words/popup/UnknownWordPopup'
import { WordPopup } from '@/ui/words/popup/WordPopup'
import { PhotoFrame } from './PhotoFrame'
import { PlainPhoto } from './PlainPhoto'
import { LoadedViewer, useViewerReady } from './use-viewer'
import type { ViewMode } from './viewer/ScanViewer'

export type ReadScan = Scan & { ocr: OcrResult }

const MODES: Record<ViewMode, string> = { words: 'Words', pinyin: 'Pinyin', english: 'English' }
const GLOSS_LENGTH = 22

/** What a tapped word opens. */
type Opened = {
  entry?: SearchResult
  number?: NumberReading
  unknown?: { text: string; pinyin?: string }
  meaning?: string
}

/** A photo whose words can be tapped. */
export function ReadPhoto({ scan }: { scan: ReadScan }) {
  const { id, ocr, ai } = scan
  const hasViewer = useViewerReady()
  const [mode, setMode] = useState<ViewMode>('words')
  const [peek, setPeek] = useState(false)
  const [selection, setSelection] = useState<WordPlace | null>(null)
  const [opened, setOpened] = useState<Opened>({})

  const dictionary = useMemo(() => lineDictionary(ocr.lines), [ocr])
  const offline = useMemo(() => offlineWords(ocr, dictionary), [ocr, dictionary])
  const lines = useMemo(
    () => displayLines(ocr, offline, ai, true, dictionary),
    [ocr, offline, ai, dictionary],
  )
  const units = useMemo(() => shownUnits(ai, true, lines), [ai, lines])

  const close = useCallback(() => {
    setSelection(null)
    setOpened({})
  }, [])
  const openWord = useCallback(
    (place: WordPlace) => {
      const word = lines[place.line]?.words[place.word]
      if (!word) return
      setSelection(place)
      if (word.num) return setOpened({ number: word.num })
      const {
        t,
        py,
        m,
        id: entryId,
      } = { id: undefined, ...(joinOf(shownJoins(ai, true, lines), place.line, word) ?? word) }
      const entry =
        (entryId && lookupWordLight(entryId)) ||
        (py && lookupReadingByPinyinLight(t, py)) ||
        lookupWordLight(t)
      const meaning = (ai && m) || undefined
      setOpened(entry ? { entry, meaning } : { unknown: { text: t, pinyin: py || undefined }, meaning })
    },
    [ai, lines],
  )
  const saveBands = useCallback((bands: LineBands[]) => keepBands(id, bands), [id])

  return (
    <>
      <PhotoFrame scan={scan} peek={{ on: peek, set: setPeek }}>
        {hasViewer ? (
          <Suspense fallback={<PlainPhoto scan={scan} />}>
            <LoadedViewer
              key={scan.rotation}
              uri={scan.imagePath}
              width={scan.width}
              height={scan.height}
              rotation={scan.rotation}
              ocrLines={ocr.lines}
              bands={storedBands(ocr)}
              onBands={saveBands}
              lines={lines}
              units={units}
              mode={mode}
              gloss={glossOf}
              selection={selection}
              peek={peek}
              onWordTap={openWord}
              onEmptyTap={close}
            />
          </Suspense>
        ) : (
          <PlainPhoto scan={scan} />
        )}
      </PhotoFrame>
      <ModeBar mode={mode} onChoose={setMode} />
      <WordPopup word={opened.entry ?? null} contextMeaning={opened.meaning} onClose={close} />
      <UnknownWordPopup
        word={opened.unknown?.text ?? null}
        pinyin={opened.unknown?.pinyin}
        contextMeaning={opened.meaning}
        onClose={close}
      />
      <NumberPopup reading={opened.number ?? null} onClose={close} />
    </>
  )
}

/** Those of an earlier measuring, and of lines that the AI has cut since, are measured again. */
const storedBands = ({ bands, bandsVersion, lines }: OcrResult) =>
  bandsVersion === GLYPH_BANDS_VERSION && bands?.length === lines.length ? bands : undefined

/** The AI may have replaced the lines while they were measured. */
function keepBands(id: string, bands: LineBands[]): void {
  const ocr = getScan(id)?.ocr
  if (!ocr || storedBands(ocr) || bands.length !== ocr.lines.length) return
  updateScan(id, { ocr: { ...ocr, bands, bandsVersion: GLYPH_BANDS_VERSION } })
}

const glosses = new Map<string, string | null>()

/** A few words of the first meaning. */
function glossOf(text: string): string | null {
  let gloss = glosses.get(text)
  if (gloss === undefined) {
    const [meaning = ''] = lookupWordLight(text)?.definitions[0]?.split(/[;,(]/) ?? []
    gloss = meaning.trim().slice(0, GLOSS_LENGTH) || null
    glosses.set(text, gloss)
  }
  return gloss
}

function ModeBar({ mode, onChoose }: { mode: ViewMode; onChoose: (mode: ViewMode) => void }) {
  const styles = useStyles()
  return (
    <View role="radiogroup" aria-label="Shown over the photo" style={styles.bar}>
      {Object.entries(MODES).map(([key, title]) => {
        const isChosen = key === mode
        return (
          <Pressable
            key={key}
            role="radio"
            aria-checked={isChosen}
            onPress={() => onChoose(key as ViewMode)}
            style={({ pressed }) => [styles.mode, isChosen && styles.chosen, pressed && styles.pressed]}
          >
            <Text style={[styles.title, isChosen && styles.chosenTitle]}>{title}</Text>
          </Pressable>
        )
      })}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  bar: { flexDirection: 'row', justifyContent: 'center', gap: 8, padding: 8 },
  mode: {
    flex: 1,
    maxWidth: 160,
    minHeight: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  chosen: { borderColor: palette.tint('accent', 0.5), backgroundColor: palette.tint('accent', 0.15) },
  pressed: { opacity: 0.7 },
  title: { fontSize: 14, fontWeight: '600', color: palette.textSecondary },
  chosenTitle: { color: palette.accentText },
}))
