import type { ReactNode } from 'react'
import { View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { ScaledText } from '@/ui/font-scale'
import { focusedContent } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { TappableText } from '@/ui/words/TappableText'

type Props = {
  badge: ReactNode
  /** In Chinese, where there is a name for it. */
  name: string
  pinyin?: string
  count: string
  /** Says more than the count. */
  line?: string
  onNavigate: (word: SearchResult) => void
}

/** Says at the top of a page what it lists. */
export function ListBand({ badge, name, pinyin, count, line, onNavigate }: Props) {
  const styles = useStyles()
  return (
    <View style={styles.band}>
      <View style={styles.content}>
        <View style={styles.title}>
          {badge}
          <TappableText text={name} style={styles.name} onNavigate={onNavigate} keepWords chineseLine />
          {pinyin && <ScaledText style={styles.pinyin}>{pinyin}</ScaledText>}
        </View>
        <ScaledText style={styles.line}>
          <ScaledText style={styles.count}>{count}</ScaledText>
          {line && ` · ${line}`}
        </ScaledText>
      </View>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  band: { borderBottomWidth: 1, borderBottomColor: palette.divider, backgroundColor: palette.railBg },
  content: { ...focusedContent, gap: 4, paddingVertical: 14, paddingHorizontal: 16 },
  title: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 10 },
  name: { fontSize: 20, lineHeight: 28, fontWeight: '700', color: palette.text },
  pinyin: { fontSize: 15, lineHeight: 22, color: palette.accentText },
  line: { fontSize: 14, lineHeight: 20, color: palette.textSecondary },
  count: { fontWeight: '700', color: palette.text },
}))
