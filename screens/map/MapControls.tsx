import { View } from 'react-native'
import { makeStyles } from '@/ui/make-styles'
import { RoundButton } from './RoundButton'
import type { InsetFrame } from './use-map-frame'

type Props = {
  frame: InsetFrame
  /** What the opened place is called. */
  place?: string
  isAway: boolean
  isKeyOpen: boolean
  onSearch: () => void
  onKey: () => void
  onLocate: () => void
}

/** The buttons at the right edge of the map. */
export function MapControls({ frame, place, isAway, isKeyOpen, ...on }: Props) {
  const styles = useStyles()
  return (
    <View style={[styles.column, { top: frame.insets.top + 10 }]}>
      <RoundButton icon="search" label="Search the map" onPress={on.onSearch} />
      <RoundButton icon="layers-outline" label="Map key" accented={isKeyOpen} onPress={on.onKey} />
      {place !== undefined && (
        <RoundButton
          icon={isAway ? 'locate-outline' : 'locate'}
          label={`Back to ${place}`}
          accented={!isAway}
          onPress={on.onLocate}
        />
      )}
    </View>
  )
}

type ZoomProps = { frame: InsetFrame; onZoom: (delta: number) => void }

export function ZoomButtons({ frame, onZoom }: ZoomProps) {
  const styles = useStyles()
  return (
    <View style={[styles.column, { top: frame.height / 2 - 40 }]}>
      <RoundButton icon="add" label="Zoom in" onPress={() => onZoom(1)} />
      <RoundButton icon="remove" label="Zoom out" onPress={() => onZoom(-1)} />
    </View>
  )
}

const useStyles = makeStyles(() => ({
  column: { position: 'absolute', right: 14, gap: 10 },
}))
