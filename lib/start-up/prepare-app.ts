import { databaseSaved } from '@/platform/database'
import { loadFiles } from '@/platform/files'
import { showAlert } from '@/lib/alerts'
import { sweepAssetCopies } from '@/lib/database/asset-text'
import { getSetting } from '@/lib/database/connection'
import { initDatabase } from '@/lib/database/init'
import { ensureStrokesTable, seedStrokes, strokesNeedSeeding } from '@/lib/database/strokes'
import { devError, devWarn, errorMessage } from '@/lib/dev-log'
import {
  clearRestorePending,
  consumePendingRestoreFlag,
  markRestorePending,
  RESTORE_STABLE_MS,
} from '@/lib/navigation/saved-state'
import { recallThemeMode } from '@/lib/theme/theme'
import { loadCachedUsage } from '@/lib/translation/usage'
import { hydrateWordPane } from '@/lib/word/word-pane'

const ALMOST_THERE_MS = 400
const FRAME_MS = 16

export type Progress = { done: number; total: number }

/** What the set-up screen shows while the dictionary or the strokes are written. */
export type SetUp = {
  phase: 'dict' | 'strokes' | 'finishing'
  mode: 'first' | 'update'
  progress?: Progress
  /** The step that couldn't be finished; what comes after it wasn't tried. */
  failed?: 'dict' | 'strokes'
}

/**
 * Brings the database up to date and tells `show` about every step that writes. The app opens without a complete
 * dictionary too, and says so once it has. Only without the tables of the user's data there is no app.
 */
export async function prepareApp(
  show: (setUp: SetUp) => void,
  loadIcons: () => Promise<void>,
): Promise<void> {
  let setUp: SetUp | undefined
  const advance = (next: Partial<SetUp>) => {
    setUp = { phase: 'dict', mode: 'first', ...setUp, progress: undefined, ...next }
    show(setUp)
  }

  const icons = loadIcons().catch((error) => devWarn('icon font failed', error))
  let failure: unknown
  try {
    await initDatabase((done, total, mode) => advance({ phase: 'dict', mode, progress: { done, total } }))
  } catch (error) {
    if (!canReadSettings()) throw error
    failure = error
    devError('dictionary not ready', error)
  }
  recallThemeMode()
  await Promise.all([icons, loadFiles()])
  const failed = failure ? 'dict' : (await writeStrokes(advance)) ? undefined : 'strokes'

  if (setUp) {
    sweepAssetCopies()
    advance({ phase: 'finishing', failed })
    await Promise.all([pause(ALMOST_THERE_MS), databaseSaved()])
  }
  loadCachedUsage()
  guardRestore()
  if (failure) {
    showAlert(
      'Dictionary not ready',
      `kavlo couldn't finish preparing its dictionary, so words may be missing. It will try again the next time it starts.\n\nWhat happened: ${errorMessage(failure)}`,
    )
  }
}

function canReadSettings(): boolean {
  try {
    getSetting('font_scale')
    return true
  } catch {
    return false
  }
}

/** Tells whether the strokes are complete. */
async function writeStrokes(advance: (next: Partial<SetUp>) => void): Promise<boolean> {
  try {
    ensureStrokesTable()
    if (strokesNeedSeeding()) {
      advance({ phase: 'strokes' })
      await pause(FRAME_MS)
    }
    await seedStrokes((done, total) => advance({ phase: 'strokes', progress: { done, total } }))
    return !strokesNeedSeeding()
  } catch (error) {
    devError('strokes not ready', error)
    return false
  }
}

/**
 * Brings back the words that were open, and notes that view state is being restored, so that a start that this
 * brings down isn't repeated.
 */
function guardRestore(): void {
  try {
    if (consumePendingRestoreFlag()) return
    markRestorePending()
    setTimeout(clearRestorePending, RESTORE_STABLE_MS)
    hydrateWordPane()
  } catch (error) {
    devWarn('view-state restore setup failed', error)
  }
}

const pause = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms))
