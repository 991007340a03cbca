/** What shows of the sheet's own content while panels lie over it. */
export const PANEL_ROW = 64
/** What shows of a panel that another one covers. */
export const PANEL_LIP = 12
export const PANEL_MAX_LIPS = 2

const DRAG_MAX = 100
const DRAG_FRACTION = 0.25
const FLICK = 500

const lips = (above: number) => Math.min(above, PANEL_MAX_LIPS) * PANEL_LIP

/** How far below the row the panel at `level` begins while `depth` panels are open: lower ones show their lips. */
export const panelShift = (level: number, depth: number): number => lips(depth - 1) - lips(depth - 1 - level)

/** The height of the sheet for a panel that begins at `top`, and whether its content has to scroll in it. */
export const panelFit = ({ top, content, max }: { top: number; content: number; max: number }) => ({
  height: Math.min(max, top + content),
  scrolls: top + content > max + 0.5,
})

/** Whether a panel that was let go leaves, after `distance` of the `height` that it can travel. */
export function dragDismisses(distance: number, velocity: number, height: number): boolean {
  'worklet'
  return distance > Math.min(DRAG_MAX, height * DRAG_FRACTION) || velocity > FLICK
}
