import type { Journal } from './journal'
import type { MemoryFile } from './memory-file'
import type { PageStore } from './page-store'

const SAVE_DELAY = 50
const RETRY_DELAY = 10_000

export interface SavedFile {
  file: MemoryFile
  saveNow(): void
  /** Resolves when everything committed so far is saved, or can't be. */
  allSaved(): Promise<void>
}

/**
 * Opens the saved file and from then on saves what is committed to it, a moment after each commit. `onFailure`
 * hears when saving stops working, not of every further attempt.
 */
export async function openSavedFile(
  store: PageStore,
  journal: Journal,
  onFailure: (error: unknown) => void,
): Promise<SavedFile> {
  const saved = await store.load()
  const { file } = saved
  let state = journal.replay(file, saved.state)
  let timer: ReturnType<typeof setTimeout> | undefined
  let saving = false
  let failing = false

  const saveIn = (delay: number) => void (timer ??= setTimeout(save, delay))

  async function save() {
    clearTimeout(timer)
    timer = undefined
    if (file.changedPages.size === 0) return
    if (saving || file.inTransaction) return saveIn(SAVE_DELAY)
    const pages = [...file.changedPages].filter((page) => page < file.pageCount)
    const journalled = journal.entryCount
    file.changedPages.clear()
    saving = true
    try {
      await store.save(file, pages, state)
      journal.removeFirst(journalled)
      failing = false
    } catch (error) {
      for (const page of pages) file.changedPages.add(page)
      saveIn(RETRY_DELAY)
      if (!failing) onFailure(error)
      failing = true
    }
    saving = false
    if (file.changedPages.size === 0) void store.tidy(file)
  }

  file.onCommit = (commit) => {
    const nextState = Math.random().toString(36).slice(2)
    journal.add(state, nextState, commit)
    state = nextState
    saveIn(SAVE_DELAY)
  }
  saveIn(0)
  return {
    file,
    saveNow: () => void save(),
    async allSaved() {
      while (!failing && (saving || file.changedPages.size > 0))
        await new Promise((resolve) => setTimeout(resolve, SAVE_DELAY))
    },
  }
}
