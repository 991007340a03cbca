import { useEffect, useMemo, useState } from 'react'
import { useWindowDimensions, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { createDeleteKey } from '@/lib/handwriting/delete-key'
import { holdHandwritingDecode } from '@/lib/handwriting/load-model'
import { createPad, type HandwritingPad, type PadState } from '@/lib/handwriting/pad'
import type { NextSuggestion } from '@/lib/handwriting/search-text'
import { useStore } from '@/lib/store'
import { makeStyles } from '@/ui/make-styles'
import { SheetClose } from '@/ui/sheets/SheetIconButton'
import { Pad } from './Pad'
import { PAD_MARGIN, usePadSheet, usePadSide } from './pad-sheet'
import { Strip, type StripContent } from './Strip'
import { Tools, TOOLS_HEIGHT } from './Tools'
import type { HandwritingSearch } from './use-handwriting-search'

const GAP = 10

type Props = {
  search: HandwritingSearch
  /** Goes on with the keyboard. */
  onKeyboard: () => void
  onHeight: (height: number) => void
}

/** The sheet below the search results on which characters are drawn. */
export function HandwritingPanel({ search, onKeyboard, onHeight }: Props) {
  const styles = useStyles()
  const { fontScale } = useWindowDimensions()
  const { sheet, width, below, entered } = usePadSheet(onHeight)
  const pad = usePad(search, entered)
  const state = useStore(pad)
  const [deleteKey] = useState(() => deleteKeyFor(pad, search.onDelete))
  useEffect(() => deleteKey.dispose, [deleteKey])

  const stripHeight = Math.max(64, Math.ceil(42 * fontScale + 22))
  const labelHeight = Math.max(20, Math.ceil(18 * fontScale)) + GAP
  const side = usePadSide(width, PAD_MARGIN + labelHeight + stripHeight + GAP + TOOLS_HEIGHT + below)
  const inner = width - 2 * PAD_MARGIN
  return (
    <Animated.View testID="handwriting-panel" {...sheet}>
      <Strip
        content={useStripContent(state, search)}
        failed={state.failed}
        height={stripHeight}
        labelHeight={labelHeight}
        onPick={pad.pick}
      />
      <View style={styles.pad}>
        <Pad width={inner - 2} height={side - 2} drawing={state.drawing} onStroke={pad.addStroke} />
      </View>
      <View style={styles.tools}>
        <Tools width={inner} deleteKey={deleteKey} onKeyboard={onKeyboard} />
      </View>
      <SheetClose onPress={search.closePad} style={styles.close} />
    </Animated.View>
  )
}

function usePad({ onPending, onPick, resets }: HandwritingSearch, entered: boolean): HandwritingPad {
  const [pad] = useState(() => createPad({ onPending, onPick }))
  useEffect(() => pad.close, [pad])
  useEffect(() => pad.reset(), [pad, resets])
  useEffect(() => (entered ? void pad.start() : holdHandwritingDecode()), [pad, entered])
  return pad
}

const deleteKeyFor = (pad: HandwritingPad, removeCharacter: () => void) =>
  createDeleteKey(() => ({
    strokes: () => pad.get().drawing.length,
    removeStroke: pad.removeStroke,
    clearDrawing: pad.clearDrawing,
    removeCharacter,
  }))

/** After a pick the strip stays as it is until there are words for the new search. */
function useStripContent(state: PadState, { next, searching }: HandwritingSearch): StripContent {
  const { matches, recent } = state
  const isEmpty = state.drawing.length === 0
  const content = useMemo(
    () => stripContent(matches, isEmpty ? next : [], isEmpty ? recent : []),
    [matches, next, recent, isEmpty],
  )
  const [shown, setShown] = useState(content)
  if (isEmpty && searching) return shown
  if (shown !== content) setShown(content)
  return content
}

function stripContent(
  matches: PadState['matches'],
  next: NextSuggestion[],
  recent: PadState['recent'],
): StripContent {
  if (matches.length > 0) return { label: 'Matches', tiles: matches, next: [] }
  if (next.length > 0) return { label: 'Next', tiles: [], next }
  if (recent.length > 0) return { label: 'Recent', tiles: recent, next: [] }
  return { label: 'Matches', tiles: [], next: [] }
}

const useStyles = makeStyles((palette) => ({
  pad: {
    marginHorizontal: PAD_MARGIN,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.bg,
    overflow: 'hidden',
  },
  tools: { marginTop: GAP, marginHorizontal: PAD_MARGIN },
  close: { position: 'absolute', top: 8, right: 12 },
}))
