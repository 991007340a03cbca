import { useMemo, useRef, useState } from 'react'
import { Pressable, View } from 'react-native'
import { playTts } from '@/lib/audio/engine'
import { devWarn } from '@/lib/dev-log'
import { orderFor, orderSentence } from '@/lib/scan/dish-order'
import type { MenuDish } from '@/lib/scan/menu'
import { FittingText } from '@/platform/fitting-text'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { spoken } from '@/ui/spoken'
import { CornerClose } from '@/ui/words/popup/CornerClose'
import { ButtonRow } from '../ButtonRow'

/** What a guest shows to the staff, or has the phone say. */
export function OrderSheet({ dish, onClose }: { dish: MenuDish; onClose: () => void }) {
  const styles = useStyles()
  const sheet = useRef<BottomSheetHandle>(null)
  const order = useMemo(() => orderFor(dish), [dish])
  const [chosen, setChosen] = useState(0)
  const version = order.versions[chosen]
  const { name, py } = version ?? order
  const sentence = orderSentence(order, version)
  const say = () =>
    void playTts(sentence.zh).catch((error) => devWarn('order: playing the sentence failed', error))
  return (
    <BottomSheetModal ref={sheet} visible onClose={onClose} label={`Order ${name}`}>
      <ScaledText style={styles.hint}>Show this to the staff</ScaledText>
      <FittingText {...spoken(name)} numberOfLines={1} minimumFontScale={0.3} style={styles.name}>
        {name}
      </FittingText>
      {!!py && <ScaledText style={styles.pinyin}>{py}</ScaledText>}
      {!!order.price && <ScaledText style={styles.price}>{order.price}</ScaledText>}
      {order.versions.length > 0 && (
        <View role="radiogroup" aria-label="Versions" style={styles.versions}>
          {order.versions.map((each, i) => (
            <Pressable
              key={each.name}
              role="radio"
              aria-checked={i === chosen}
              onPress={() => setChosen(i)}
              style={({ pressed }) => [
                styles.version,
                i === chosen && styles.chosen,
                pressed && styles.pressed,
              ]}
            >
              <ScaledText
                {...spoken(each.name)}
                style={[styles.versionName, i === chosen && styles.chosenName]}
              >
                {each.name}
              </ScaledText>
            </Pressable>
          ))}
        </View>
      )}
      <View style={styles.sentence}>
        <ScaledText {...spoken(sentence.zh)} style={styles.chinese}>
          {sentence.zh}
        </ScaledText>
        <ScaledText style={styles.sentencePinyin}>{sentence.py}</ScaledText>
        {sentence.en && <ScaledText style={styles.english}>{sentence.en}</ScaledText>}
      </View>
      <ButtonRow buttons={[{ icon: 'volume-high', title: 'Say it', tone: 'accent', onPress: say }]} />
      <CornerClose onPress={() => sheet.current?.close()} />
    </BottomSheetModal>
  )
}

const useStyles = makeStyles((palette) => ({
  hint: { fontSize: 13, textAlign: 'center', color: palette.textMuted },
  name: { marginTop: 6, fontSize: 56, fontWeight: '700', textAlign: 'center', color: palette.text },
  pinyin: { marginTop: 4, fontSize: 18, textAlign: 'center', color: palette.accentText },
  price: { marginTop: 4, fontSize: 16, textAlign: 'center', color: palette.textSecondary },
  versions: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8, marginTop: 14 },
  version: {
    paddingVertical: 9,
    paddingHorizontal: 14,
    borderWidth: 1,
    borderRadius: 20,
    borderColor: palette.inputBorder,
  },
  chosen: { borderColor: palette.tint('accent', 0.5), backgroundColor: palette.tint('accent', 0.15) },
  pressed: { opacity: 0.7 },
  versionName: { fontSize: 15, color: palette.textSecondary },
  chosenName: { fontWeight: '600', color: palette.accentText },
  sentence: {
    gap: 4,
    marginTop: 16,
    padding: 14,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.bg,
  },
  chinese: { fontSize: 20, lineHeight: 28, fontWeight: '500', textAlign: 'center', color: palette.text },
  sentencePinyin: { fontSize: 15, lineHeight: 21, textAlign: 'center', color: palette.accentText },
  english: { fontSize: 15, lineHeight: 21, textAlign: 'center', color: palette.textSecondary },
}))
