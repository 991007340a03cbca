import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { presetLabel } from '@/lib/study/card-styles'
import type { FlashcardSettings } from '@/lib/study/flashcard-settings'
import { wholeRow } from '@/ui/Card'
import { makeStyles } from '@/ui/make-styles'
import { OptionGroup } from './OptionGroup'
import { PresetSheet } from './PresetSheet'

/** Names the active style, and opens the others. */
export function PresetSection({ settings }: { settings: FlashcardSettings }) {
  const styles = useStyles()
  const [open, setOpen] = useState(false)
  const { activePreset, savedPresets, presetEdited } = settings
  const { name, description } = presetLabel(activePreset, savedPresets, presetEdited)
  return (
    <View>
      <OptionGroup title="Style">
        <Pressable
          role="button"
          aria-label={`Style, ${name}${presetEdited ? ', edited' : ''}. ${description}`}
          accessibilityHint="Opens the styles, to pick, save or delete one"
          onPress={() => setOpen(true)}
          style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        >
          <View style={styles.texts}>
            <Text numberOfLines={1} style={styles.name}>
              {name}
              {presetEdited && <Text style={styles.edited}> · edited</Text>}
            </Text>
            <Text numberOfLines={1} style={styles.description}>
              {description}
            </Text>
          </View>
          <Text style={styles.change}>Change</Text>
        </Pressable>
      </OptionGroup>
      <Text style={styles.caption}>A style sets everything under On the card and Audio.</Text>
      <PresetSheet settings={settings} visible={open} onClose={() => setOpen(false)} />
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  row: {
    ...wholeRow,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 50,
    paddingVertical: 8,
  },
  pressed: { opacity: 0.6 },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: 15, fontWeight: '600', color: palette.accentText },
  edited: { fontWeight: '400', color: palette.textMuted },
  description: { fontSize: 12, color: palette.textMuted },
  change: { fontSize: 14, color: palette.textMuted },
  caption: { marginTop: 8, marginLeft: 4, fontSize: 12, color: palette.textMuted },
}))
