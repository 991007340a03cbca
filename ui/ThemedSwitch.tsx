import { Switch, type SwitchProps } from 'react-native'
import { useTheme } from '@/lib/theme/theme'

/** A switch in the theme's colours. */
export function ThemedSwitch(props: SwitchProps) {
  const palette = useTheme()
  return (
    <Switch
      trackColor={{ true: palette.accent, false: palette.switchTrackOff }}
      thumbColor={props.value ? palette.onFill : palette.switchThumbOff}
      // only the browser's switch takes it
      {...{ activeThumbColor: palette.onFill }}
      {...props}
    />
  )
}
