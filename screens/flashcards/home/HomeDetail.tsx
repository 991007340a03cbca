import { PaneEmpty } from '@/ui/MasterDetail'
import { DeckDetail } from '../deck/DeckDetail'
import { DeckSettings } from '../deck/DeckSettings'
import { StudyHistoryPage } from '../history/StudyHistoryPage'
import { LearnHome } from '../learn/LearnHome'
import { LearnLists } from '../learn/LearnLists'
import { ReviewAbout } from '../review/ReviewAbout'
import { ReviewHome } from '../review/ReviewHome'
import type { OpenStudyPage, StudyPageTarget } from '../study-navigation'
import { ReviewWords } from '../words/ReviewWords'
import type { HomePane } from './use-home-pane'

/** What stands beside the home on wide windows. */
export function HomeDetail({ pane }: { pane: HomePane }) {
  const { deckId, showsSettings, study, target, links, back, openPage, closeStudy } = pane
  if (study && target)
    return (
      <StudyPagePane
        key={JSON.stringify(target)}
        target={target}
        onBack={() => openPage(null)}
        openPage={openPage}
      />
    )
  if (study === 'learn') return <LearnHome onBack={closeStudy} openPage={openPage} />
  if (study === 'review') return <ReviewHome onBack={closeStudy} openPage={openPage} />
  if (deckId && showsSettings) return <DeckSettings key={deckId} deckId={deckId} onBack={back} />
  if (deckId)
    return <DeckDetail key={deckId} deckId={deckId} onBack={back} openSettings={links.openDeckSettings} />
  return <PaneEmpty icon="albums-outline" label="Select a deck" />
}

type Props = { target: StudyPageTarget; onBack: () => void; openPage: OpenStudyPage }

function StudyPagePane({ target, onBack, openPage }: Props) {
  switch (target.page) {
    case 'words':
      return <ReviewWords params={target.params} onBack={onBack} />
    case 'history':
      return <StudyHistoryPage feature={target.feature} onBack={onBack} openPage={openPage} />
    case 'lists':
      return <LearnLists onBack={onBack} />
    case 'about':
      return <ReviewAbout onBack={onBack} />
  }
}
