import { Text, View } from 'react-native'
import type { TopicTile } from '@/lib/topics/topics'
import { makeStyles } from '@/ui/make-styles'
import { spoken } from '@/ui/spoken'

type Props = { tile: Pick<TopicTile, 'pick'>; width: number }

const LARGEST = 34

/** Fills its box with the name of a topic's item of the day. */
export function TopicPicture({ tile: { pick }, width }: Props) {
  const styles = useStyles()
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
