import { Text, View } from 'react-native'
import { LIBRARIES } from '@/lib/topics/libraries'
import type { TopicTile } from '@/lib/topics/topics'
import { makeStyles } from '@/ui/make-styles'
import { CoverPhoto } from '@/ui/photos/CoverPhoto'
import { spoken } from '@/ui/spoken'

type Props = { tile: Pick<TopicTile, 'key' | 'pick'>; width: number; height: number; zoom?: number }

const LARGEST = 34

/** Fills its box with a topic's item of the day: its photo, or else its name. */
export function TopicPicture({ tile: { key, pick }, width, height, zoom }: Props) {
  const styles = useStyles()
  if (pick?.photo)
    return (
      <CoverPhoto
        library={LIBRARIES[key].page.name}
        photo={pick.photo}
        width={width}
        height={height}
        zoom={zoom}
      />
    )
  const name = pick?.word.simplified ?? ''
  const fontSize = Math.min(LARGEST, Math.floor((width * 0.8) / name.length))
  return (
    <View aria-hidden style={styles.middle}>
      <Text {...spoken(name)} allowFontScaling={false} numberOfLines={1} style={[styles.name, { fontSize }]}>
        {name}
      </Text>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  name: { color: palette.accentText },
}))
