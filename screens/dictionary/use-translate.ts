import { useNavigationContainerRef } from 'expo-router'
import { popTabStack, showTab, useTabsNavigation, type NavigationRoot } from '@/lib/navigation/cross-tab'
import { markScanFromCamera, translateOnTranslatePage } from '@/lib/navigation/handoffs'
import { hasServer } from '@/lib/server/origins'
import { dismissKeyboard } from '@/platform/on-screen-keyboard'

/** Hands a text to the translate tab; nothing in a build without a server. */
export function useTranslate(): ((text: string) => void) | undefined {
  const tabs = useTabsNavigation()
  const root = useNavigationContainerRef() as NavigationRoot
  if (!hasServer()) return undefined
  return (text) => {
    dismissKeyboard()
    translateOnTranslatePage(text)
    markScanFromCamera(undefined)
    popTabStack(tabs, root, '(translate)')
    showTab(tabs, '(translate)')
  }
}
