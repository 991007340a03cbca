import { useSetting } from '@/lib/database/settings'

/** What is drawn around characters that are written stroke by stroke, the same wherever that is. */
export function useWritingLook() {
  const [showGrid, setShowGrid] = useSetting('stroke_grid')
  const [showOutline, setShowOutline] = useSetting('stroke_outline')
  return { showGrid, setShowGrid, showOutline, setShowOutline }
}
