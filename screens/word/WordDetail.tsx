import { memo, useEffect, useMemo, useState } from 'react'
import { ScrollView, View } from 'react-native'
import type { SearchResult, Word } from '@/lib/dictionary/entry'
import { lookupEntry, lookupEntryLight } from '@/lib/dictionary/lookup'
import type { WordSide } from '@/lib/topics/side'
import { tapTarget, type TapTarget } from '@/lib/word/tap-target'
import { recordWordView } from '@/lib/word/word-history'
import { whenIdle } from '@/platform/idle'
import { useHasAppeared } from '@/ui/after-two-frames'
import { BlankPage } from '@/ui/BlankPage'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'
import { useBackButton } from '@/ui/use-back-button'
import { AudioButton } from '@/ui/words/AudioButton'
import { DeckPicker } from '@/ui/words/DeckPicker'
import { TargetPopup } from '@/ui/words/popup/TargetPopup'
import { DeckButton } from './DeckButton'
import type { PageActions } from './page-actions'
import { QuietBlock, useQuizMode } from './quiz-mode'
import { StrokeOrder } from './strokes/StrokeOrder'
import { LowerSections, UpperSections } from './WordSections'

type Props = {
  /** The entry id of the word, or the word itself. */
  wordKey?: string
  entry?: Word
  /** What to tell of a word that is both an animal and a food. */
  side?: WordSide
  onSideChange?: (side: WordSide) => void
  /** "pane" beside a list, "screen" on a screen of its own. */
  mode?: 'screen' | 'pane'
  onSelectWord: (word: SearchResult, side?: WordSide) => void
  onBack?: () => void
  onBackLongPress?: () => void
}

/** All that the app knows of a word. Nothing is drawn for a word that the dictionary lacks. */
export const WordDetail = memo(function WordDetail({ wordKey, entry, ...page }: Props) {
  const complete = useHasAppeared()
  const word = useMemo(() => entry ?? (wordKey ? lookupEntry(wordKey) : null), [entry, wordKey])
  if (word) return <WordPage key={word.id} word={word} complete={complete} {...page} />
  return page.mode === 'pane' ? null : <BlankPage />
})

type PageProps = Omit<Props, 'wordKey' | 'entry'> & { word: Word; complete: boolean }

function WordPage({
  word,
  side,
  onSideChange,
  complete,
  mode = 'screen',
  onSelectWord,
  onBack,
  onBackLongPress,
}: PageProps) {
  const styles = useStyles()
  const inset = useTabBarInset()
  const [target, setTarget] = useState<TapTarget | null>(null)
  const [filing, setFiling] = useState(false)
  const { quiz, setQuiz, page, room, measureRoom, onScroll, placeStrokes } = useQuizMode()
  useRecordedView(word, mode, complete)

  const actions = useMemo<PageActions>(
    () => ({
      selectWord(other, side) {
        setTarget(null)
        setQuiz(null)
        onSelectWord(other, side)
      },
      openCharacterPopup: (text, pinyin) => setTarget(tapTarget({ text, pinyin })),
      openEntryPopup(entryId) {
        setQuiz(null)
        const entry = lookupEntryLight(entryId)
        if (entry) setTarget({ kind: 'word', entry })
      },
    }),
    [onSelectWord, setQuiz],
  )
  const endQuiz = () => setQuiz(null)
  useBackButton(endQuiz, quiz !== null)
  const sections = { word, complete, actions }
  return (
    <View style={styles.page}>
      <PageHeader
        title={word.simplified}
        subtitle={word.pinyin}
        onBack={onBack}
        onBackLongPress={onBackLongPress}
      >
        <View style={styles.buttons}>
          <AudioButton type="word" text={word.id} size={22} />
          <DeckButton entryId={word.id} onPress={() => setFiling(true)} />
        </View>
      </PageHeader>
      <ScrollView
        ref={page}
        scrollEnabled={quiz === null}
        scrollEventThrottle={250}
        onScroll={onScroll}
        onLayout={measureRoom}
        contentContainerStyle={[focusedContent, { paddingBottom: 12 + inset }]}
      >
        <QuietBlock quiet={quiz !== null} onPress={endQuiz}>
          <UpperSections side={side} onSideChange={onSideChange} {...sections} />
        </QuietBlock>
        {!word.noSvg && (
          <View onLayout={placeStrokes}>
            <StrokeOrder word={word} room={room} quiz={quiz} onQuizChange={setQuiz} />
          </View>
        )}
        <QuietBlock quiet={quiz !== null} onPress={endQuiz} showHint>
          <LowerSections {...sections} />
        </QuietBlock>
      </ScrollView>
      {target && (
        <TargetPopup target={target} onClose={() => setTarget(null)} onNavigate={actions.selectWord} />
      )}
      <DeckPicker word={filing ? word : null} onClose={() => setFiling(false)} />
    </View>
  )
}

/** A word that is left again at once wasn't looked at: the page has to be complete and at rest. */
function useRecordedView({ id, simplified }: Word, mode: 'screen' | 'pane', complete: boolean): void {
  useEffect(() => {
    if (!complete) return
    return whenIdle(() => recordWordView(id, { simplified, deferBroadcast: mode === 'screen' }), 1000)
  }, [id, simplified, mode, complete])
}

const useStyles = makeStyles(() => ({
  page: { flex: 1 },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingRight: 8 },
}))
