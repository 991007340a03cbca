import type { ReactNode } from 'react'
import type { WordPane } from '@/lib/word/word-pane'
import { MasterDetail, PaneEmpty } from '@/ui/MasterDetail'
import { WordDetail } from './WordDetail'

type Props = { pane: WordPane; enabled: boolean; children: ReactNode }

/** A list of words; on wide windows the word that was chosen last stands beside it. */
export function WordPaneLayout({ pane, enabled, children }: Props) {
  const { entry } = pane
  const detail = entry ? (
    <WordDetail
      key={entry.id}
      word={entry}
      mode="pane"
      onSelectWord={(word) => pane.open(word.id)}
      onBack={pane.pop}
      onBackLongPress={pane.clear}
    />
  ) : (
    <PaneEmpty icon="book-outline" label="Select a word" />
  )
  return (
    <MasterDetail enabled={enabled} detail={detail}>
      {children}
    </MasterDetail>
  )
}
