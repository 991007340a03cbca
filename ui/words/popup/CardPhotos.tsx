import { View } from 'react-native'
import type { MapOpenSource } from '@/lib/map/opening'
import { LIBRARIES, type TopicKey } from '@/lib/topics/libraries'
import type { LibraryPhoto } from '@/lib/topics/library'
import { makeStyles } from '@/ui/make-styles'
import { PhotoStrip } from '@/ui/photos/PhotoStrip'
import { useSize } from '@/ui/use-size'

const HEIGHT = 176

type Props = {
  topic: TopicKey
  photos: readonly LibraryPhoto[]
  onPanel: boolean
  onMap?: (place: string, source: MapOpenSource) => void
}

/** The photos of the thing that a word names, at the head of its card. */
export function CardPhotos({ topic, photos, onPanel, onMap }: Props) {
  const styles = useStyles()
  const { size, ...measured } = useSize()
  return (
    <View {...measured} style={styles.box}>
      {size.width > 0 && (
        <PhotoStrip
          key={`${topic} ${photos[0]?.file}`}
          library={LIBRARIES[topic].page.name}
          photos={photos}
          onMap={onMap}
          width={size.width}
          height={HEIGHT}
          label={topic === 'dish' ? 'Typical photo' : undefined}
          place={onPanel ? 'panel' : 'card'}
        />
      )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  box: {
    height: HEIGHT,
    marginBottom: 12,
    overflow: 'hidden',
    borderRadius: 12,
    backgroundColor: palette.bg,
  },
}))
