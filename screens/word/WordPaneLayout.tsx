import type { ReactNode } from 'react'
import type { SearchResult } from '@/lib/dictionary/entry'
import type { WordSide } from '@/lib/topics/side'
import { openWordPane, setWordPaneSide, type WordPane } from '@/lib/word/word-pane'
import { MasterDetail, PaneEmpty } from '@/ui/MasterDetail'
import { WordDetail } from './WordDetail'

type Props = { pane: WordPane; enabled: boolean; children: ReactNode }

/** A list of words; on wide windows the word that was chosen last stands beside it. */
export function WordPaneLayout({ pane, enabled, children }: Props) {
  const detail = pane.entry ? (
    <WordDetail
      entry={pane.entry}
      side={pane.side}
      onSideChange={setWordPaneSide}
      mode="pane"
      onSelectWord={openWord}
      onBack={pane.pop}
      onBackLongPress={pane.clear}
    />
  ) : (
    <PaneEmpty icon="book-outline" label="Select a word" />
  )
  return (
    <MasterDetail enabled={enabled} detail={detail} depth={pane.depth}>
      {children}
    </MasterDetail>
  )
}

const openWord = (word: SearchResult, side?: WordSide) => openWordPane(word.id, side)
