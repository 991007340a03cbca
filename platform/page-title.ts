import type { Text } from 'react-native'

/** Names the browser's window after the page that is shown. Phones have no such name. */
export function usePageTitle(_heading: React.RefObject<Text | null>, _shown: boolean): void {}
