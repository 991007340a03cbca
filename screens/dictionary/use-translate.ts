import { useNavigationContainerRef } from 'expo-router'
import { popTabStack, showTab, useTabsNavigation, type NavigationRoot } from '@/lib/navigation/cross-tab'
import { markScanFromCamera, translateOnTranslatePage } from '@/lib/navigation/handoffs'
import { canTranslate } from '@/lib/translation/can-translate'
import { dismissKeyboard } from '@/platform/on-screen-keyboard'

/** Hands a text to the translate tab; nothing while there is no translator. */
export function useTranslate(): ((text: string) => void) | undefined {
  const tabs = useTabsNavigation()
  const root = useNavigationContainerRef() as NavigationRoot
  if (!canTranslate()) return undefined
  return (text) => {
    dismissKeyboard()
    translateOnTranslatePage(text)
    markScanFromCamera(undefined)
    popTabStack(tabs, root, '(translate)')
    showTab(tabs, '(translate)')
  }
}
