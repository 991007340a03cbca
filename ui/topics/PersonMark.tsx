import { Text, View } from 'react-native'
import { makeStyles } from '@/ui/make-styles'

/** Stands for a person: their family name in a circle. What isn't a Chinese name is shown whole. */
export function PersonMark({ name, size }: { name: string; size: number }) {
  const styles = useStyles()
  const text = /^\p{Script=Han}/u.test(name) ? name[0] : name
  return (
    <View aria-hidden style={[styles.circle, { width: size, height: size, borderRadius: size / 2 }]}>
      <Text allowFontScaling={false} style={[styles.text, { fontSize: size * 0.42 }]}>
        {text}
      </Text>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  circle: { alignItems: 'center', justifyContent: 'center', backgroundColor: palette.accentDim },
  text: { fontWeight: '600', color: palette.accentText },
}))
