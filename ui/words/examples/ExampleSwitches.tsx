import { StyleSheet, View } from 'react-native'
import { useSetting } from '@/lib/database/settings'
import { ToggleButton } from '@/ui/ToggleButton'

/** Which lines example sentences have under their Chinese, the same wherever they are shown. */
export function useExampleSwitches() {
  const [showPinyin, setShowPinyin] = useSetting('word_ex_pinyin')
  const [showTranslation, setShowTranslation] = useSetting('word_ex_en')
  return {
    showPinyin,
    showTranslation,
    togglePinyin: () => setShowPinyin(!showPinyin),
    toggleTranslation: () => setShowTranslation(!showTranslation),
  }
}

type Props = ReturnType<typeof useExampleSwitches>

export function ExampleSwitches({ showPinyin, showTranslation, togglePinyin, toggleTranslation }: Props) {
  return (
    <View style={styles.row}>
      <ToggleButton text="拼音" label="Pinyin" on={showPinyin} onPress={togglePinyin} />
      <ToggleButton text="EN" label="English" on={showTranslation} onPress={toggleTranslation} />
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 8 } })
