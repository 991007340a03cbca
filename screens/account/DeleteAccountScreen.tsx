import { useNavigation } from 'expo-router'
import { StackActions } from 'expo-router/react-navigation'
import { useRef } from 'react'
import { showAlert } from '@/lib/alerts'
import { wipeUserData } from '@/lib/database/wipe'
import { devWarn } from '@/lib/dev-log'
import { deleteAllScans } from '@/lib/scan/store'
import { logout } from '@/lib/server/auth'
import { ErasePage } from './ErasePage'
import { useSignedIn } from './use-signed-in'

export function DeleteAccountScreen() {
  const isDeleting = useRef(false)
  const user = useSignedIn(() => isDeleting.current)
  const navigation = useNavigation()

  const clearDevice = async (session: number) => {
    isDeleting.current = true
    await logout(session)
    const isCleared = wipeUserData({ withSettings: true, account: user?.id })
    try {
      deleteAllScans()
    } catch (error) {
      devWarn('removing the scans failed', error)
    }
    // in this stack, also if another tab is shown by now
    navigation.dispatch({ ...StackActions.popToTop(), target: navigation.getState()?.key })
    if (isCleared) showAlert('Account deleted', 'Your account and data have been removed.')
    else showAlert('Still on this device', 'Your account was deleted, but your data is still on this device.')
  }
  return (
    <ErasePage
      user={user}
      title="Delete Account"
      warning="This action is permanent"
      warningIcon="alert-circle-outline"
      losses={[
        'Your account will be permanently deleted',
        'Your email and personal data will be erased',
        'All flashcard decks and learning progress will be lost',
        'You will not be able to recover your account',
      ]}
      remark="Our server keeps counts of the translations and photos you used, with no link to your account, so daily limits keep working."
      remarkIcon="information-circle-outline"
      word="DELETE"
      isFinal
      button="Permanently Delete Account"
      what="account"
      clearDevice={clearDevice}
    />
  )
}
