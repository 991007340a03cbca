import { View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { keepPinyinTogether } from '@/lib/dictionary/line-breaks'
import { hskColor } from '@/lib/hsk/labels'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { FilledBadge, FrequencyBadge, HskBadge, TypeBadge, VulgarBadge } from '../word-badges'
import { ContextMeaning } from './ContextMeaning'
import { DetailsButton } from './DetailsButton'

type Props = {
  word: SearchResult
  contextMeaning?: string | null
  onDetails: () => void
}

/** What a card tells of a word. */
export function WordCard({ word, contextMeaning, onDetails }: Props) {
  const styles = useStyles()
  const { simplified, traditional, pinyin, definitions } = word
  return (
    <View>
      <View style={styles.heading}>
        <ScaledText role="heading" numberOfLines={1} style={styles.simplified}>
          {simplified}
        </ScaledText>
        {traditional !== simplified && (
          <ScaledText numberOfLines={1} style={styles.traditional}>
            {traditional}
          </ScaledText>
        )}
      </View>
      <ScaledText numberOfLines={1} style={styles.pinyin}>
        {keepPinyinTogether(pinyin)}
      </ScaledText>
      <Badges word={word} />
      {!!contextMeaning && <ContextMeaning meaning={contextMeaning} style={styles.context} />}
      <ScaledText style={styles.definitions}>{definitions.join('; ')}</ScaledText>
      <DetailsButton onPress={onDetails} />
    </View>
  )
}

function Badges({ word }: { word: SearchResult }) {
  const styles = useStyles()
  return (
    <View style={styles.badges}>
      {word.type && <TypeBadge type={word.type} />}
      {word.hsk === 0 ? (
        <FilledBadge text="Extra" color={hskColor(0)} />
      ) : (
        word.hsk && <HskBadge level={word.hsk} />
      )}
      <FrequencyBadge word={word} />
      {word.vulgar && <VulgarBadge />}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  heading: { flexDirection: 'row', alignItems: 'baseline', gap: 10, paddingRight: 44 },
  simplified: { flexShrink: 1, fontSize: 32, fontWeight: '700', color: palette.text },
  traditional: { flexShrink: 1, fontSize: 22, color: palette.textMuted },
  pinyin: { fontSize: 18, lineHeight: 26, color: palette.accentText },
  badges: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6, marginTop: 8 },
  context: { marginTop: 10 },
  definitions: { marginTop: 10, fontSize: 16, lineHeight: 23, color: palette.text },
}))
