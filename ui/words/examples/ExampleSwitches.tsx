import { StyleSheet, View } from 'react-native'
import { useSetting } from '@/lib/database/settings'
import { ToggleButton } from '@/ui/ToggleButton'

function useSwitch(setting: string) {
  const [stored, store] = useSetting(setting, '1')
  const on = stored !== '0'
  return [on, () => store(on ? '0' : '1')] as const
}

/** Which lines example sentences have under their Chinese, the same wherever they are shown. */
export function useExampleSwitches() {
  const [showPinyin, togglePinyin] = useSwitch('word_ex_pinyin')
  const [showTranslation, toggleTranslation] = useSwitch('word_ex_en')
  return { showPinyin, showTranslation, togglePinyin, toggleTranslation }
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
