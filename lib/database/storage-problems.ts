import { onStorageProblem, type StorageProblem } from '@/platform/database'
import { showAlert } from '@/lib/alerts'

const STORAGE_PROBLEMS: Record<StorageProblem, string> = {
  full: 'The storage of this browser is full. kavlo keeps working, but what you do now is lost when you close it.',
  refused:
    "kavlo can't store anything in this browser. It works, but what you do now is lost when you close it.",
}

/** Tells the user, once, when what they do can't be kept. */
export function reportStorageProblems(): void {
  let told = false
  onStorageProblem((problem) => {
    if (!told) showAlert('Not saved', STORAGE_PROBLEMS[problem])
    told = true
  })
}
