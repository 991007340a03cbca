import type { View } from 'react-native'

/** Names the browser's window after the page that is shown. Phones have no such name. */
export function usePageTitle(_header: React.RefObject<View | null>, _shown: boolean): void {}
