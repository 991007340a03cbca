import { StyleSheet } from 'react-native'
import { SheetClose } from '@/ui/sheets/SheetIconButton'

/** The way out of a sheet without a header. */
export const CornerClose = ({ onPress }: { onPress: () => void }) => (
  <SheetClose onPress={onPress} style={styles.corner} />
)

const styles = StyleSheet.create({ corner: { position: 'absolute', top: 12, right: 12 } })
