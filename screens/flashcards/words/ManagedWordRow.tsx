import { View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { masteryColor, masteryFromCounts } from '@/lib/study/mastery'
import { statsLine } from '@/lib/study/review-words'
import type { ManagedWord } from '@/lib/study/word-srs'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { SwipeToDelete } from '@/ui/SwipeToDelete'
import { HskBadge } from '@/ui/words/word-badges'
import { WordRow } from '@/ui/words/WordRow'
import type { WordActions } from './WordCards'

type Props = WordActions & {
  word: SearchResult
  managed: ManagedWord
  /** Stops its review, or takes it up again. */
  onToggle: () => void
}

export function ManagedWordRow({ word, managed, onToggle, ...actions }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const { retiredAt, seen, correct, streak } = managed
  const isStopped = retiredAt !== null
  const color = isStopped ? null : masteryColor(palette, masteryFromCounts(seen, correct, streak))
  return (
    <SwipeToDelete
      onSwipe={onToggle}
      actionIcon={isStopped ? 'refresh' : 'eye-off-outline'}
      actionTint={isStopped ? palette.accent : palette.textSecondary}
      actionAccessibilityLabel={isStopped ? 'Start reviewing' : 'Stop reviewing'}
    >
      <View style={isStopped && styles.stopped}>
        <WordRow card word={word} level={word.hsk && <HskBadge level={word.hsk} />} {...actions}>
          <View style={styles.stats}>
            <View style={[styles.dot, { backgroundColor: color ?? palette.textMuted }]} />
            <ScaledText numberOfLines={1} style={styles.text}>
              {statsLine(managed)}
            </ScaledText>
          </View>
        </WordRow>
      </View>
    </SwipeToDelete>
  )
}

const useStyles = makeStyles((palette) => ({
  stopped: { opacity: 0.55 },
  stats: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    marginTop: 8,
    paddingTop: 8,
    borderTopWidth: 1,
    borderTopColor: palette.divider,
  },
  dot: { width: 7, height: 7, borderRadius: 2 },
  text: { flex: 1, fontSize: 12, fontVariant: ['tabular-nums'], color: palette.textMuted },
}))
