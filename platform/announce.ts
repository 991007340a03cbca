import { AccessibilityInfo } from 'react-native'

/** Has a screen reader say a text; `_lang` where it isn't English. */
export function announce(text: string, _lang?: string): void {
  AccessibilityInfo.announceForAccessibility(text)
}
