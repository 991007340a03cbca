import { showAlert } from '@/lib/alerts'
import { wipeUserData } from '@/lib/database/wipe'
import { ErasePage } from './ErasePage'
import { useClosePage } from './use-close-page'
import { useSignedIn } from './use-signed-in'

export function ClearProgressScreen() {
  const user = useSignedIn()
  const close = useClosePage()

  const clearDevice = async () => {
    const isCleared = wipeUserData({ withSettings: false, account: user?.id })
    close()
    if (isCleared) {
      showAlert('Progress cleared', 'All your history, decks, and cached translations have been removed.')
    } else {
      showAlert(
        'Still on this device',
        'Your progress was cleared on the server, but it could not be removed from this device. Please try again.',
      )
    }
  }
  return (
    <ErasePage
      user={user}
      title="Clear Progress"
      warning="This will remove:"
      warningIcon="warning-outline"
      losses={[
        'All your flashcard decks and cards',
        'Your word viewing history',
        'All cached translations',
        'Translation history',
      ]}
      remark="Your account, email, and login methods will remain active. You can start fresh."
      remarkIcon="checkmark-circle-outline"
      word="CLEAR"
      button="Clear All Progress"
      what="progress"
      clearDevice={clearDevice}
    />
  )
}
