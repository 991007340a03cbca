import { View } from 'react-native'
import type { CardSpec, CardVisibility } from '@/lib/study/card-content'
import { DESIGN, EXAMPLE_BLOCK, rowStyle, space, type RowMetrics } from '@/lib/study/card-metrics'
import { ScaledText, useFontScale } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { KaraokeExampleText } from '@/ui/words/examples/KaraokeExampleText'

type Props = {
  spec: CardSpec
  zoom: number
  shows: CardVisibility
  onHanziPress: () => void
  ref?: React.Ref<View>
}

/** The rows of a card. Those that can't be seen yet keep their place, so that nothing moves when they appear. */
export function FlashcardCardColumn({ spec, zoom, shows, onHanziPress, ref }: Props) {
  const styles = useStyles()
  const { scale } = useFontScale()
  const row = (metrics: RowMetrics, shown: boolean) => [
    styles.row,
    rowStyle(metrics, zoom, scale),
    !shown && styles.hidden,
  ]
  const { example } = spec
  return (
    <View ref={ref}>
      <ScaledText role="link" onPress={onHanziPress} style={[row(DESIGN.hanzi, shows.hanzi), styles.hanzi]}>
        {spec.hanzi}
      </ScaledText>
      {spec.traditional && (
        <ScaledText style={[row(DESIGN.traditional, shows.hanzi), styles.muted]}>
          {spec.traditional}
        </ScaledText>
      )}
      {!!spec.pinyin && (
        <ScaledText style={[row(DESIGN.pinyin, shows.pinyin), styles.pinyin]}>{spec.pinyin}</ScaledText>
      )}
      {spec.senses.map((sense, i) => (
        <ScaledText key={i} style={[row(i === 0 ? DESIGN.defs : DESIGN.defsItem, shows.defs), styles.sense]}>
          {sense}
        </ScaledText>
      ))}
      {spec.measure && (
        <ScaledText style={[row(DESIGN.measure, shows.measure), styles.muted]}>{spec.measure}</ScaledText>
      )}
      {example && (
        <View
          style={[
            styles.example,
            {
              marginTop: space(EXAMPLE_BLOCK.marginTop, zoom, scale),
              paddingTop: space(EXAMPLE_BLOCK.paddingTop, zoom, scale),
            },
          ]}
        >
          <KaraokeExampleText
            example={example}
            source={example.clipUrl ? 'clip' : 'example'}
            style={row(DESIGN.exZh, shows.exampleZh)}
          />
          {!!example.pinyin && (
            <ScaledText style={[row(DESIGN.exPy, shows.examplePinyin), styles.pinyin]}>
              {example.pinyin}
            </ScaledText>
          )}
          {!!example.en && (
            <ScaledText style={[row(DESIGN.exEn, shows.exampleEn), styles.translation]}>
              {example.en}
            </ScaledText>
          )}
        </View>
      )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { textAlign: 'center', includeFontPadding: false, color: palette.text },
  hidden: { opacity: 0 },
  hanzi: { fontWeight: '700' },
  muted: { color: palette.textMuted },
  pinyin: { color: palette.accentText },
  sense: { color: palette.textSoft },
  translation: { color: palette.textSecondary },
  example: { borderTopWidth: 1, borderTopColor: palette.divider },
}))
