import type { ReactNode } from 'react'
import { Pressable, View } from 'react-native'
import { updateScan, type Scan } from '@/lib/scan/store'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import type { RunEnd } from '@/lib/scan/states'
import { PhotoInfo } from './PhotoInfo'
import { RunEndNote } from './RunEndNote'

type Props = {
  scan: Scan
  /** Given where something lies over the photo that can be taken away for a look. */
  peek?: { on: boolean; set: (on: boolean) => void }
  runEnd: RunEnd | null
  onInfo: () => void
  children: ReactNode
}

/** A photo with its caption, and the buttons that turn it and show it alone. */
export function PhotoFrame({ scan, peek, runEnd, onInfo, children }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View style={styles.frame}>
      {children}
      {runEnd && <RunEndNote key={runEnd.text} {...runEnd} />}
      <PhotoInfo scan={scan} onInfo={onInfo} />
      <View style={styles.buttons}>
        {peek && (
          <Pressable
            role="button"
            aria-label="Hold to see the photo without underlines"
            onPressIn={() => peek.set(true)}
            onPressOut={() => peek.set(false)}
            style={styles.button}
          >
            <Icon
              name={peek.on ? 'eye' : 'eye-outline'}
              size={20}
              color={peek.on ? palette.accent : palette.photoUi.icon}
            />
          </Pressable>
        )}
        <Pressable
          role="button"
          aria-label="Rotate photo"
          onPress={() => updateScan(scan.id, { rotation: (scan.rotation + 270) % 360 })}
          style={({ pressed }) => [styles.button, pressed && styles.pressed]}
        >
          <Icon name="refresh" size={20} color={palette.photoUi.icon} style={styles.mirrored} />
        </Pressable>
      </View>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  frame: { flex: 1, overflow: 'hidden', backgroundColor: palette.photoUi.backdrop },
  buttons: { position: 'absolute', right: 12, bottom: 12, gap: 10 },
  button: {
    width: 42,
    height: 42,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 21,
    borderColor: palette.photoUi.buttonBorder,
    backgroundColor: palette.photoUi.button,
  },
  pressed: { opacity: 0.6 },
  mirrored: { transform: [{ scaleX: -1 }] },
}))
