import { useSetting } from '@/lib/database/settings'

/** Whether word lists show the traditional form beside the simplified one, and the way to change that. */
export const useListTraditional = () => useSetting('list_show_traditional')
