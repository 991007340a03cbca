import { useLayoutEffect, useMemo, useRef, useState } from 'react'
import { View } from 'react-native'
import type { CardSpec, CardVisibility } from '@/lib/study/card-content'
import { zoomLadder } from '@/lib/study/card-metrics'
import { useFontScale } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { useSize } from '@/ui/use-size'
import { FlashcardCardColumn } from './FlashcardCardColumn'

type Props = { spec: CardSpec; shows: CardVisibility; onHanziPress: () => void }

/** The rows of a card, as large as their place allows. */
export function FittedCard({ spec, ...column }: Props) {
  const styles = useStyles()
  const { size, ...place } = useSize()
  const { zoom, rows } = useLargestZoom(spec, size)
  return (
    <View {...place} style={styles.place}>
      <View style={styles.rows}>
        <FlashcardCardColumn ref={rows} spec={spec} zoom={zoom} {...column} />
      </View>
    </View>
  )
}

/**
 * Halves the zooms that are left until there is one: all before the card is drawn, and anew when its contents or its
 * place have changed.
 */
function useLargestZoom(spec: CardSpec, place: { width: number; height: number }) {
  const { scale } = useFontScale()
  const ladder = useMemo(() => zoomLadder(scale), [scale])
  const rows = useRef<View>(null)

  const all = useMemo(() => ({ low: 0, high: ladder.length - 1, spec, place }), [ladder, spec, place])
  const [search, setSearch] = useState({ ...all, of: all })
  const { low, high } = search.of === all ? search : all
  const middle = Math.ceil((low + high) / 2)
  useLayoutEffect(() => {
    if (low === high || !place.height) return
    const fits = rows.current!.offsetHeight <= place.height
    setSearch({ ...all, of: all, low: fits ? middle : low, high: fits ? high : middle - 1 })
  }, [all, low, high, middle, place])
  return { zoom: ladder[middle]!, rows }
}

const useStyles = makeStyles(() => ({
  place: { flex: 1, marginTop: 8, marginHorizontal: 24, marginBottom: 12, overflow: 'hidden' },
  // in the middle; where even the smallest are too high, the first ones are whole
  rows: { marginVertical: 'auto' },
}))
