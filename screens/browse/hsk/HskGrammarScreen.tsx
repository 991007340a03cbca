import { Pressable, ScrollView, Text, View } from 'react-native'
import { hskGrammar } from '@/lib/hsk/data'
import { pushOnce } from '@/lib/navigation/push-once'
import { useTheme } from '@/lib/theme/theme'
import { markChinese } from '@/platform/mark-chinese'
import { BlankPage } from '@/ui/BlankPage'
import { CardRows, wholeRow } from '@/ui/Card'
import { Icon } from '@/ui/Icon'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { LevelBadge } from '@/ui/words/ListBadge'
import { pushWord } from '@/ui/words/navigate-to-word'
import { ListBand } from '../ListBand'
import { levelPage, ListNavBar } from '../ListNavBar'
import { useNumbers } from './use-numbers'

export function HskGrammarScreen() {
  const numbers = useNumbers('level')
  return numbers ? <HskGrammarList {...numbers} /> : <BlankPage />
}

/** The grammar points of a level. */
function HskGrammarList({ level }: { level: number }) {
  const palette = useTheme()
  const styles = useStyles()
  const inset = useTabBarInset()
  const points = hskGrammar(level)
  return (
    <View style={styles.page}>
      <ListNavBar above={[levelPage(level)]} title="Grammar" />
      <ScrollView contentContainerStyle={{ paddingBottom: 20 + inset }}>
        <ListBand
          badge={<LevelBadge level={level} />}
          name="语法"
          pinyin="yǔfǎ"
          count={`${points.length} points`}
          line="each with a pattern and examples"
          onNavigate={pushWord}
        />
        <View style={styles.points}>
          <CardRows>
            {points.map(({ title, pattern }, point) => (
              <Pressable
                key={point}
                role="button"
                aria-label={title}
                onPress={() => pushOnce(`/hsk-grammar-point?level=${level}&point=${point}`)}
                style={({ pressed }) => [styles.point, pressed && styles.pressed]}
              >
                <View style={styles.texts}>
                  <Text style={styles.title}>{markChinese(title)}</Text>
                  <Text style={styles.pattern}>{markChinese(pattern)}</Text>
                </View>
                <Icon name="chevron-forward" size={16} color={palette.textFaint} />
              </Pressable>
            ))}
          </CardRows>
        </View>
      </ScrollView>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  page: { flex: 1 },
  points: { ...focusedContent, paddingTop: 12, paddingHorizontal: 16 },
  point: {
    ...wholeRow,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 58,
    paddingVertical: 9,
  },
  pressed: { opacity: 0.6 },
  texts: { flex: 1, gap: 2 },
  title: { fontSize: 15, fontWeight: '600', color: palette.text },
  pattern: { fontSize: 13, lineHeight: 18, color: palette.textMuted },
}))
