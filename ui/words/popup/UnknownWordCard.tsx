import { useMemo } from 'react'
import { Text, View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import type { Phrase } from '@/lib/topics/phrase'
import { segmentPhrase, segmentUnknown } from '@/lib/word/segment-unknown'
import { makeStyles } from '@/ui/make-styles'
import { ContextMeaning } from './ContextMeaning'
import { CardHeading } from './CardHeading'
import { WordPartsRow } from './WordPartsRow'

export type UnknownText = {
  word: string
  pinyin?: string
  contextMeaning?: string | null
  /** Of a phrase. */
  parts?: Phrase['parts']
}

/** A text that the dictionary lacks, and the words in it that it has. */
export function UnknownWordCard({
  word,
  pinyin,
  contextMeaning,
  parts,
  onSelect,
}: UnknownText & { onSelect: (word: SearchResult) => void }) {
  const styles = useStyles()
  const { segments, nameHint } = useMemo(
    () => (parts ? { segments: segmentPhrase(parts), nameHint: false } : segmentUnknown(word, pinyin)),
    [word, pinyin, parts],
  )
  return (
    <View>
      <CardHeading text={word} reading={pinyin} />
      {!!contextMeaning && <ContextMeaning meaning={contextMeaning} style={styles.meaning} />}
      {!parts && <Text style={styles.status}>{`Not in dictionary${nameHint ? ', likely a name' : ''}`}</Text>}
      <View style={styles.divider} />
      {(segments.length > 1 || segments[0]?.entry) && (
        <WordPartsRow
          parts={segments.map(({ pinyinHint, ...segment }) => ({ ...segment, pinyin: pinyinHint }))}
          onSelect={onSelect}
          style={styles.parts}
        />
      )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  meaning: { marginTop: 6 },
  status: { marginTop: 6, fontSize: 14, fontStyle: 'italic', color: palette.textMuted },
  divider: { height: 1, marginTop: 12, backgroundColor: palette.divider },
  parts: { marginTop: 8 },
}))
