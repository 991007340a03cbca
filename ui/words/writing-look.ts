import { useSwitch } from '@/lib/database/settings'

/** What is drawn around characters that are written stroke by stroke, the same wherever that is. */
export function useWritingLook() {
  const [showGrid, setShowGrid] = useSwitch('stroke_grid', false)
  const [showOutline, setShowOutline] = useSwitch('stroke_outline', true)
  return { showGrid, setShowGrid, showOutline, setShowOutline }
}
