import { useSetting } from '@/lib/database/settings'

/** Whether word lists show the traditional form beside the simplified one, and the way to change that. */
export function useListTraditional() {
  const [stored, store] = useSetting('list_show_traditional', '0')
  return [stored === '1', (show: boolean) => store(show ? '1' : '0')] as const
}
