import { Linking } from 'react-native'
import { devWarn } from '@/lib/dev-log'

/** Opens a web page or a new mail outside the app. */
export function openPage(url: string): void {
  Linking.openURL(url).catch((error) => devWarn(`open ${url} failed`, error))
}
