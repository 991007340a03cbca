import { showAlert, showConfirm } from '@/lib/alerts'
import { runAi } from '@/lib/scan/ai-run'
import { photosOut } from '@/lib/scan/allowance'
import { aiFailure } from '@/lib/scan/status-texts'
import { getCachedUsage, isCacheStale } from '@/lib/translation/usage'

// What the user can have the AI do with a photo. Each costs one of the day's photos, so they are asked first.

function leftToday(): string {
  const usage = getCachedUsage()
  const isKnown = usage?.photoRemaining !== undefined && !isCacheStale(usage)
  return isKnown ? ` (${usage.photoRemaining} left today)` : ''
}

async function askAndRun(id: string, title: string, message: string, confirm: string): Promise<void> {
  if (photosOut(getCachedUsage())) {
    const { short, long } = aiFailure('limit')
    return showAlert(short, long)
  }
  if (await showConfirm(title, `${message}${leftToday()}.`, confirm)) await runAi(id)
}

export const improve = (id: string): Promise<void> =>
  askAndRun(
    id,
    'Improve with AI?',
    "AI fixes misread characters, splits the text into words with their meaning in this photo, and translates every line.\n\nThe photo is sent to AI through kavlo's server and uses one of your daily photos",
    'Improve',
  )

export const runAgain = (id: string): Promise<void> =>
  askAndRun(id, 'Run AI again?', 'AI checks this photo again. Uses one of your daily photos', 'Run again')

export const AI_ACTIONS = { improve, rerun: runAgain, retry: runAi }
