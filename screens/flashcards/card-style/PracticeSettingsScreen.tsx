import { useFlashcardSettings } from '@/lib/study/flashcard-settings'
import { ScrollPage } from '@/ui/ScrollPage'
import { PracticeSetup } from './PracticeSetup'

export function PracticeSettingsScreen() {
  return (
    <ScrollPage title="Card style">
      <PracticeSetup settings={useFlashcardSettings()} />
    </ScrollPage>
  )
}
