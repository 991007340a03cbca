import { Image, Text, View } from 'react-native'
import { usePhotoState } from '@/lib/topics/photo-state'
import type { TopicTile } from '@/lib/topics/topics'
import { useShownFile } from '@/platform/shown-file'
import { makeStyles } from '@/ui/make-styles'

type Props = { tile: Pick<TopicTile, 'key' | 'pick'>; width: number }

const LARGEST = 34

/** Fills its box with the photo of a topic's item of the day, or with the item's name where there is none. */
export function TopicPicture({ tile: { key, pick }, width }: Props) {
  const styles = useStyles()
  const photo = useShownFile(usePhotoState(key, pick?.photo?.file).uri)
  if (photo) return <Image source={{ uri: photo }} style={styles.photo} />
  const name = pick?.word.simplified ?? ''
  const fontSize = Math.min(LARGEST, Math.floor((width * 0.8) / name.length))
  return (
    <View aria-hidden style={styles.middle}>
      <Text allowFontScaling={false} numberOfLines={1} style={[styles.name, { fontSize }]}>
        {name}
      </Text>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  photo: { width: '100%', height: '100%' },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  name: { color: palette.accentText },
}))
