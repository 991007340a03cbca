import { Suspense, useEffect, useMemo, type ReactNode } from 'react'
import { View } from 'react-native'
import {
  boxChanged,
  select,
  selectAndSend,
  useCameraSession,
  waitForWords,
  type CameraSession,
  type FrozenPicture,
} from '@/lib/camera/session'
import { withBands } from '@/lib/picture-text/glyph-bands'
import { lineDictionary } from '@/lib/picture-text/line-dictionary'
import { lineFrame } from '@/lib/picture-text/line-frame'
import type { LineBands, OcrLine, Point } from '@/lib/picture-text/records'
import { rangeText, readingOrder, selectionPolygons, type TextRange } from '@/lib/picture-text/selection'
import { emptyTap, nearestWord, NEAR_WORD_DP, wordTargets, type WordPlace } from '@/lib/picture-text/taps'
import { displayLines, offlineWords } from '@/lib/picture-text/words'
import { LoadedViewer, useViewerReady } from '@/screens/scan/use-viewer'
import { makeStyles } from '@/ui/make-styles'
import { PhotoImage } from '@/ui/photos/PhotoImage'

type Props = {
  picture: FrozenPicture
  /** Where the ink of the lines is, once that was measured. */
  bands: LineBands[] | undefined
  onBands: (bands: LineBands[]) => void
  boxText: string
  onText: (text: string) => void
}

const noGloss = () => null
const NO_UNITS: never[] = []

/** The picture that was taken, whose words can be tapped, held and dragged over. */
export function FrozenView({ picture, bands, onBands, boxText, onText }: Props) {
  const { lines, read, selection, showsPinyin, waitingTap } = useCameraSession()
  const text = useText(picture, lines, bands)
  const hasViewer = useViewerReady()
  useEffect(() => boxChanged(boxText), [boxText])

  const pick = (range: TextRange) => {
    const picked = rangeText(
      lines.map((line) => line.text),
      range,
      text.order,
    )
    selectAndSend(range, picked)
    if (picked) onText(picked)
  }
  const pickWord = ({ line, word }: WordPlace) => {
    const found = text.shown[line]?.words[word]
    if (found) pick({ line, s: found.s, e: found.e })
  }
  const tapBeside = (at: Point, dpPerPx: number, nearHandle: boolean) => {
    if (isReading(read)) return waitForWords({ at, dpPerPx })
    waitForWords(null)
    const chosen = selectionPolygons(selection, text.frames, text.order)
    const meant = emptyTap(at, dpPerPx, text.targets, chosen, nearHandle)
    if (meant === 'clear') select(null)
    else if (meant !== 'keep') pickWord(meant)
  }
  useEffect(() => {
    if (!waitingTap) return
    const word = nearestWord(text.targets, waitingTap.at, NEAR_WORD_DP / waitingTap.dpPerPx)
    if (word) pickWord(word)
    else if (!isReading(read)) waitForWords(null)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- only these bring words that a tap can wait for
  }, [waitingTap, text.targets, read])

  const plain = <PlainPicture uri={picture.uri} />
  if (!hasViewer) return plain
  return (
    <Suspense fallback={plain}>
      <LoadedViewer
        key={picture.uri}
        uri={picture.uri}
        width={picture.width}
        height={picture.height}
        rotation={0}
        ocrLines={lines}
        bands={bands}
        onBands={onBands}
        lines={text.shown}
        units={NO_UNITS}
        mode={showsPinyin ? 'pinyin' : 'words'}
        gloss={noGloss}
        range={selection}
        peek={false}
        onWordTap={pickWord}
        onLineHold={(line) => pick({ line, s: 0, e: [...(lines[line]?.text ?? '')].length })}
        onRangeDrag={(range, done) => (done ? pick(range) : select(range))}
        onEmptyTap={tapBeside}
      />
    </Suspense>
  )
}

const isReading = (read: CameraSession['read']) => read === 'reading' || read === 'more'

function useText({ width: w, height: h }: FrozenPicture, lines: OcrLine[], bands: LineBands[] | undefined) {
  const shown = useMemo(() => {
    const ocr = { w, h, lines }
    const dictionary = lineDictionary(lines)
    return displayLines(ocr, offlineWords(ocr, dictionary), null, false, dictionary)
  }, [w, h, lines])
  const plainFrames = useMemo(() => lines.map(({ chars }) => lineFrame(chars)), [lines])
  const frames = useMemo(
    () => plainFrames.map((frame, i) => frame && withBands(frame, bands?.[i])),
    [plainFrames, bands],
  )
  const targets = useMemo(() => wordTargets(shown, frames), [shown, frames])
  const order = useMemo(() => readingOrder(shown, plainFrames), [shown, plainFrames])
  return { shown, frames, targets, order }
}

/** Until the one with words is there. */
function PlainPicture({ uri }: { uri: string }): ReactNode {
  const styles = useStyles()
  return (
    <View style={styles.plain}>
      <PhotoImage uri={uri} resizeMode="contain" style={styles.picture} />
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  plain: { flex: 1, backgroundColor: palette.photoUi.backdrop },
  picture: { width: '100%', height: '100%' },
}))
