import { StyleSheet, View } from 'react-native'
import { FullWindowOverlay } from 'react-native-screens'
import type { ModalWindowProps } from './modal-window'

/**
 * iOS refuses a second modal while one is open (https://github.com/facebook/react-native/issues/3445); an overlay also
 * stands above an open sheet.
 */
export function ModalWindow({ onBack, children }: ModalWindowProps) {
  return (
    <FullWindowOverlay>
      <View style={StyleSheet.absoluteFill} onAccessibilityEscape={onBack}>
        {children}
      </View>
    </FullWindowOverlay>
  )
}
