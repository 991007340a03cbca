import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated'

type Props = { darkness: number; dim: SharedValue<number>; onPress: () => void }

/** Dims what lies behind a sheet or dialog. Not a button: the keyboard and screen readers close by the back key. */
export function Backdrop({ darkness, dim, onPress }: Props) {
  const fading = useAnimatedStyle(() => ({ opacity: darkness * dim.get() }))
  return (
    <View style={StyleSheet.absoluteFill} onStartShouldSetResponder={() => true} onResponderRelease={onPress}>
      <Animated.View style={[StyleSheet.absoluteFill, styles.black, fading]} />
    </View>
  )
}

const styles = StyleSheet.create({ black: { backgroundColor: '#000000' } })
