import { checkAudioLayout, initAudioManifest } from '@/lib/audio/manifest'
import { refreshPhoneVoices } from '@/lib/audio/voices'
import { sweepTempPictures } from '@/lib/camera/temp-pictures'
import { onAuthSuccess, retryPendingRevocations } from '@/lib/server/auth'
import { registerDevice } from '@/lib/server/register-device'
import { getMeta } from '@/lib/database/meta'
import { devWarn } from '@/lib/dev-log'
import { downloadFolders } from '@/lib/downloads'
import { syncNow } from '@/lib/study/sync/sync'
import { repairCutPhotos } from '@/lib/topics/photo-repair'
import { fetchUsage } from '@/lib/translation/usage'

const REFRESH_DELAY_MS = 2_000
const SWEEP_DELAY_MS = 5_000

export type AppState = 'active' | 'inactive' | 'background'

/** What the app does beside its screens once it is usable. Returns the way to stop it and what it follows. */
export function startBackgroundWork(initialState: AppState) {
  const timers = new Set<ReturnType<typeof setTimeout>>()
  const later = (ms: number, work: () => void) => void timers.add(setTimeout(work, ms))
  let state = initialState

  void report('Audio layout check', checkAudioLayout())
  later(REFRESH_DELAY_MS, refresh)
  later(REFRESH_DELAY_MS, () => void registerDevice())
  later(SWEEP_DELAY_MS, () => void tidyFiles())
  const forgetSignIn = onAuthSuccess(() => {
    void syncNow().catch(() => {})
    void fetchUsage({ force: true }).catch(() => {})
  })

  return {
    appStateChanged(next: AppState) {
      if (state !== 'active' && next === 'active') later(REFRESH_DELAY_MS, refresh)
      if (state === 'active' && next !== 'active') trySync()
      state = next
    },
    stop() {
      timers.forEach(clearTimeout)
      forgetSignIn()
    },
  }
}

async function tidyFiles(): Promise<void> {
  await report('Temp picture sweep', sweepTempPictures(downloadFolders()))
  await report('photo repair failed', repairCutPhotos())
}

function refresh(): void {
  trySync()
  report('Audio manifest init', initAudioManifest())
  report('Phone voice refresh', refreshPhoneVoices())
  void fetchUsage({ force: true }).catch(() => {})
  report('Pending revocations', retryPendingRevocations())
}

function trySync(): void {
  try {
    if (getMeta('cached_user')) void syncNow()
  } catch (error) {
    devWarn('Auto-sync check failed', error)
  }
}

function report(what: string, work: Promise<unknown>): Promise<unknown> {
  return work.catch((error) => devWarn(what, error))
}
