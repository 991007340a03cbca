import type { SearchResult } from '@/lib/dictionary/entry'
import { keepPinyinTogether } from '@/lib/dictionary/line-breaks'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'

/** What stands for a card while panels lie over it. */
export function CollapsedWord({ word }: { word: SearchResult }) {
  const styles = useStyles()
  return (
    <ScaledText numberOfLines={1} style={styles.word}>
      {word.simplified}
      {'  '}
      <ScaledText style={styles.pinyin}>{keepPinyinTogether(word.pinyin)}</ScaledText>
    </ScaledText>
  )
}

const useStyles = makeStyles((palette) => ({
  word: { flexShrink: 1, fontSize: 20, fontWeight: '600', color: palette.text },
  pinyin: { fontSize: 15, fontWeight: '400', color: palette.accentText },
}))
