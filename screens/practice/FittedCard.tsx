import { useLayoutEffect, useMemo, useRef, useState } from 'react'
import { View } from 'react-native'
import type { CardSpec, CardVisibility } from '@/lib/study/card-content'
import { zoomLadder } from '@/lib/study/card-metrics'
import { useFontScale } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { FlashcardCardColumn } from './FlashcardCardColumn'

type Props = { spec: CardSpec; shows: CardVisibility; onHanziPress: () => void }

/** The rows of a card, as large as their place allows. */
export function FittedCard({ spec, ...column }: Props) {
  const styles = useStyles()
  const { zoom, place, rows, onLayout } = useLargestZoom(spec)
  return (
    <View ref={place} onLayout={onLayout} style={styles.place}>
      <FlashcardCardColumn ref={rows} spec={spec} zoom={zoom} {...column} />
    </View>
  )
}

/**
 * Halves the zooms that are left until there is one: all before the card is drawn, and anew when its contents or its
 * place have changed.
 */
function useLargestZoom(spec: CardSpec) {
  const { scale } = useFontScale()
  const ladder = useMemo(() => zoomLadder(scale), [scale])
  const place = useRef<View>(null)
  const rows = useRef<View>(null)
  const fittedTo = useRef('')
  const [size, setSize] = useState('')

  const all = useMemo(() => ({ low: 0, high: ladder.length - 1, spec, size }), [ladder, spec, size])
  const [search, setSearch] = useState({ ...all, of: all })
  const { low, high } = search.of === all ? search : all
  const middle = Math.ceil((low + high) / 2)

  useLayoutEffect(() => {
    if (low === high || !place.current?.offsetHeight) return
    fittedTo.current = sizeOf(place.current)
    const fits = rows.current!.offsetHeight <= place.current.offsetHeight
    setSearch({ ...all, of: all, low: fits ? middle : low, high: fits ? high : middle - 1 })
  }, [all, low, high, middle])

  const onLayout = () => {
    if (place.current?.offsetHeight && sizeOf(place.current) !== fittedTo.current)
      setSize(sizeOf(place.current))
  }
  return { zoom: ladder[middle]!, place, rows, onLayout }
}

const sizeOf = ({ offsetWidth, offsetHeight }: View) => `${offsetWidth}×${offsetHeight}`

const useStyles = makeStyles(() => ({
  place: { flex: 1, justifyContent: 'center', marginTop: 8, marginHorizontal: 24, marginBottom: 12 },
}))
