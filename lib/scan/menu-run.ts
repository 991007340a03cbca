import { deleteOwnFile } from '@/lib/camera/pictures'
import { devLog, devWarn } from '@/lib/dev-log'
import { untilUserLeaves } from '@/lib/server/user'
import { newUuid } from '@/lib/uuid'
import { menuEnded, menuStarted } from './activity'
import { boardsFrom, dishFrom, menuFrom, menuKind, type ScanMenu } from './menu'
import { enrichCopy } from './photo-files'
import { createProgress } from './progress'
import { uploadPhoto, withPhoto, type RunPhoto } from './run-photo'
import { enrichBoxes, enrichLines } from './sent-lines'
import { scanMenu } from './server/client'
import { getScan, scanExists, updateScan, type Scan } from './store'

const running = new Set<string>()
const resuming = new Set<string>()

export const isMenuRunning = (id: string): boolean => running.has(id)

/** Reads the dishes of a photo beside the AI's work on its lines. Never rejects. */
export async function runMenu(scan: Scan, photo: RunPhoto): Promise<void> {
  const { id, ocr } = scan
  if (running.has(id) || !ocr) return
  running.add(id)
  menuStarted(id)
  const [lines, boxes] = [enrichLines(ocr), enrichBoxes(ocr)]
  // A menu that was read whole is only replaced by a whole one
  const stored = getScan(id)?.menu ?? null
  const showsProgress = stored?.state !== 'done'
  let menu: ScanMenu | null = null
  const write = (next: ScanMenu | null) => {
    if (showsProgress && next && scanExists(id)) updateScan(id, { menu: next })
  }
  const progress = createProgress(() => write(menu))
  try {
    const reply = await withPhoto(photo, id, (uri) =>
      scanMenu(
        { ...photo, uri, lines, boxes },
        {
          onKind(kind, version) {
            menu = { version, kind: menuKind(kind), boards: [], dishes: [], state: 'run' }
            write(menu)
          },
          onBoards(boards) {
            if (!menu) return
            menu = { ...menu, boards: boardsFrom(boards, boxes) }
            progress.note()
          },
          onDish(sent) {
            const dish = menu?.kind === 'menu' ? dishFrom(sent, boxes) : null
            if (!menu || !dish) return
            menu = { ...menu, dishes: [...menu.dishes, dish] }
            progress.note()
          },
        },
      ),
    )
    progress.stop()
    if (!scanExists(id)) return
    if (reply.ok) {
      const whole = menuFrom(reply.data, boxes)
      updateScan(id, { menu: whole })
      devLog(`scan ${id}: menu call: ${whole.kind}, ${whole.dishes.length} dishes`)
    } else {
      devWarn(`scan ${id}: menu call failed: ${reply.error}`)
      const broken = menu ?? (stored?.state === 'run' ? stored : null)
      write(broken && { ...broken, state: 'failed' })
    }
  } catch (error) {
    devWarn(`scan ${id}: menu step failed`, error)
  } finally {
    progress.stop()
    menuEnded(id)
    running.delete(id)
  }
}

/** What has come of it stays, and nothing more is asked for. */
export function giveUpMenu(id: string): void {
  const menu = getScan(id)?.menu
  if (menu) updateScan(id, { menu: { ...menu, state: 'failed' } })
}

/** Reads a menu again that was still being read when the app was closed. Never rejects. */
export async function resumeMenu(id: string): Promise<void> {
  if (running.has(id) || resuming.has(id)) return
  resuming.add(id)
  const signal = untilUserLeaves()
  let copy: string | undefined
  try {
    const scan = getScan(id)
    if (!scan?.ocr) return
    menuStarted(id)
    copy = await enrichCopy(scan.imagePath)
    const photo = await uploadPhoto({ uri: copy, runId: scan.runId ?? newUuid(), signal }, id)
    if (photo.ok) await runMenu(scan, photo.data)
    else devWarn(`scan ${id}: resuming the menu call: the photo didn't get through (${photo.error})`)
  } catch (error) {
    devWarn(`scan ${id}: resuming the menu call failed`, error)
  } finally {
    if (copy) deleteOwnFile(copy)
    menuEnded(id)
    resuming.delete(id)
  }
}
