import { Fragment, type ReactNode } from 'react'
import { View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { entryTopic } from '@/lib/topics/entry-libraries'
import { markChinese } from '@/platform/mark-chinese'
import { ScaledText, useFontScale } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { spoken } from '@/ui/spoken'
import { TopicIcon } from '../topics/topic-looks'
import { HighlightText } from './HighlightText'

/** What to underline, and in which part. */
export type Highlight = { query: string; in: 'characters' | 'pinyin' | 'meaning' }

type Props = {
  entry: SearchResult
  showTraditional: boolean
  highlight?: Highlight
  /** Each definition belongs to another reading. */
  byReading?: boolean
  /** The list is about one kind of thing anyway. */
  hideTopic?: boolean
  /** The badges, at the right. */
  children: ReactNode
}

/** A word in two lines: how it is written and read, and what it means. */
export function WordLines({ entry, showTraditional, highlight, byReading, hideTopic, children }: Props) {
  const styles = useStyles()
  const { simplified, traditional, pinyin, definitions } = entry
  const topic = hideTopic ? null : entryTopic(entry)
  const hasTwoForms = showTraditional && traditional !== simplified
  const isLarge = useFontScale().scale > 1
  // Room for the pinyin, which comes last
  const lines = 2 + Number(hasTwoForms) + Number(isLarge)
  const queryIn = (part: string) => (highlight?.in === part ? highlight.query : undefined)
  return (
    <>
      <View style={styles.firstLine}>
        <ScaledText numberOfLines={lines} style={styles.written}>
          <ScaledText {...spoken(simplified)} style={styles.characters}>
            <HighlightText text={simplified} query={queryIn('characters')} />
          </ScaledText>
          {hasTwoForms && <ScaledText style={styles.traditional}> {traditional}</ScaledText>}
          {'  '}
          <ScaledText {...spoken(pinyin)}>
            <HighlightText text={pinyin} query={queryIn('pinyin')} isPinyin={!isLarge} />
          </ScaledText>
        </ScaledText>
        <View style={styles.badges}>{children}</View>
      </View>
      <ScaledText numberOfLines={1} style={styles.meaning}>
        {topic && <TopicIcon topic={topic} />}
        {byReading ? (
          definitions.map((definition, i) => (
            <Fragment key={i}>
              {i > 0 && <ScaledText style={styles.slash}> / </ScaledText>}
              {markChinese(definition)}
            </Fragment>
          ))
        ) : (
          <HighlightText text={definitions.join(' / ')} query={queryIn('meaning')} />
        )}
      </ScaledText>
    </>
  )
}

const useStyles = makeStyles((palette) => ({
  firstLine: { flexDirection: 'row', gap: 8 },
  written: { flex: 1, minWidth: 0, fontSize: 15, lineHeight: 29, color: palette.accentText },
  characters: { fontSize: 21, fontWeight: '600', color: palette.text },
  traditional: { fontSize: 17, color: palette.textMuted },
  badges: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-start',
    justifyContent: 'flex-end',
    gap: 6,
    maxWidth: '60%',
    paddingTop: 5,
  },
  slash: { color: palette.accentText },
  meaning: { marginTop: 1, fontSize: 14, lineHeight: 20, color: palette.textSecondary },
}))
