import { useCallback, useEffect, useMemo, useState } from 'react'
import { lookupWordLight } from '@/lib/dictionary/lookup'
import { joinOf, joinRanges } from '@/lib/picture-text/ai-units'
import type { OcrResult } from '@/lib/picture-text/records'
import type { WordPlace } from '@/lib/picture-text/taps'
import { hasChinese } from '@/lib/picture-text/words'
import { isStep } from '@/lib/scan/activity'
import { dishShown } from '@/lib/scan/dish-order'
import { heldText, type PhotoText } from '@/lib/scan/held-text'
import type { MenuDish } from '@/lib/scan/menu'
import { lineFixes, withFixes } from '@/lib/scan/menu-fixes'
import { isMenuRunning, resumeMenu } from '@/lib/scan/menu-run'
import { hasDishes } from '@/lib/scan/menu-sections'
import { scanActivity } from '@/lib/scan/states'
import type { Scan } from '@/lib/scan/store'
import { tappedWord } from '@/lib/scan/tapped-word'
import { useNetworkStatus } from '@/lib/server/network'
import { DishesView } from './dishes/DishesView'
import { ModeBar, type ScanMode } from './ModeBar'
import { PhotoFrame } from './PhotoFrame'
import { PlainPhoto } from './PlainPhoto'
import { ReadPhoto } from './ReadPhoto'
import { useRunEnd } from './RunEndNote'
import { ScanSheets, type Opened } from './ScanSheets'
import { usePhotoText } from './use-photo-text'

type ReadScan = Scan & { ocr: OcrResult }
const isRead = (scan: Scan): scan is ReadScan => scan.ocrState === 'done' && scan.ocr !== null

/** A scan: its photo with the text over it or, of a menu, its dishes. */
export function ScanPage({ scan, onDeleted }: { scan: Scan; onDeleted: () => void }) {
  const text = usePhotoText(scan)
  const menu = useMenu(scan)
  const runEnd = useRunEnd(scan)
  const [mode, setMode] = useState<ScanMode>('words')
  const [peek, setPeek] = useState(false)
  const { selection, opened, held, ranges, close, open, tapWord, holdLine } = useOpened(scan, text)
  if (mode === 'dishes' && !hasDishes(menu)) setMode('words')

  const openDish = useCallback(
    (dish: MenuDish) => {
      const { entry } = dishShown(dish)
      const word = entry && lookupWordLight(entry)
      open(word ? { kind: 'word', word, dish } : { kind: 'dish', dish })
    },
    [open],
  )
  return (
    <>
      {mode === 'dishes' && menu ? (
        <DishesView scan={scan} menu={menu} onOpen={openDish} />
      ) : (
        <PhotoFrame
          scan={scan}
          peek={isRead(scan) ? { on: peek, set: setPeek } : undefined}
          runEnd={runEnd}
          onInfo={() => open({ kind: 'info' })}
        >
          {isRead(scan) ? (
            <ReadPhoto
              scan={scan}
              text={text}
              mode={mode === 'dishes' ? 'words' : mode}
              selection={selection}
              heldRanges={ranges}
              peek={peek}
              onWordTap={tapWord}
              onEmptyTap={close}
              onLineHold={holdLine}
            />
          ) : (
            <PlainPhoto scan={scan} />
          )}
        </PhotoFrame>
      )}
      <ModeBar
        mode={mode}
        hasDishes={hasDishes(menu)}
        disabled={!isRead(scan) || !hasChinese(scan.ocr)}
        onChoose={setMode}
      />
      <ScanSheets
        opened={opened}
        scan={scan}
        lines={text.lines}
        heldLine={held?.line}
        onDish={openDish}
        onOrder={(dish) => open({ kind: 'order', dish })}
        onDeleted={onDeleted}
        onClose={close}
      />
    </>
  )
}

/** The menu with the characters that the AI corrected. One that was cut off is read again. */
function useMenu(scan: Scan) {
  const { id, menu, ocr, ai } = scan
  const state = menu?.state
  const isAtWork = isStep(scanActivity(scan, useNetworkStatus()))
  useEffect(() => {
    if (state === 'run' && !isMenuRunning(id) && !isAtWork) void resumeMenu(id)
    // eslint-disable-next-line react-hooks/exhaustive-deps -- a run of the AI reads the menu itself
  }, [id, state])
  return useMemo(() => menu && withFixes(menu, ocr ? lineFixes(ocr, ai) : []), [menu, ocr, ai])
}

/** What is open, and what of the photo is lit for it. */
function useOpened({ ai }: Scan, text: PhotoText) {
  const [selection, setSelection] = useState<WordPlace | null>(null)
  const [opened, setOpened] = useState<Opened | null>(null)

  const [lastAi, setLastAi] = useState(ai)
  if (ai !== lastAi) {
    setLastAi(ai)
    const lineOf = (result: typeof ai) => selection && JSON.stringify(result?.lines[selection.line])
    // More of the same lines has come, or else they are others
    const isMore = ai && (!lastAi || (lastAi.partial && lastAi.lines.length === ai.lines.length))
    if (!isMore || lineOf(ai) !== lineOf(lastAi)) setSelection(null)
    if (!isMore && opened && !('dish' in opened) && opened.kind !== 'info') setOpened(null)
  }

  const open = useCallback((next: Opened | null) => {
    setSelection(null)
    setOpened(next)
  }, [])
  const close = useCallback(() => open(null), [open])
  const tapWord = useCallback(
    (place: WordPlace) => {
      const word = tappedWord(text, place)
      if (!word) return
      setSelection(place)
      setOpened(word)
    },
    [text],
  )
  const holdLine = useCallback((line: number, char: number) => open({ kind: 'line', line, char }), [open])

  const held = useMemo(() => (opened?.kind === 'line' ? heldText(text, opened) : null), [opened, text])
  const ranges = useMemo(() => {
    if (held) return held.ranges
    const word = selection && text.lines[selection.line]?.words[selection.word]
    const join = word && joinOf(text.joins, selection.line, word)
    return join ? joinRanges(join, text.lines) : undefined
  }, [held, selection, text])
  return { selection, opened, held, ranges, open, close, tapWord, holdLine }
}
