import { lazy, useEffect, useState } from 'react'
import { devWarn } from '@/lib/dev-log'
import { useNetworkStatus } from '@/lib/server/network'
import { loadDrawing } from '@/platform/drawing'
import type { ScanViewer } from './viewer/ScanViewer'

let viewer: typeof ScanViewer | undefined

/** Browsers fetch what draws on photos when it is first needed. */
export async function loadViewer(): Promise<void> {
  if (viewer) return
  try {
    await loadDrawing()
    viewer = (await import('./viewer/ScanViewer')).ScanViewer
  } catch (error) {
    devWarn('scan: the photo viewer could not be loaded', error)
  }
}

/** Whether `LoadedViewer` may be shown. A lost connection is waited for. */
export function useViewerReady(): boolean {
  const [isReady, setReady] = useState(viewer !== undefined)
  const network = useNetworkStatus()
  useEffect(() => {
    void loadViewer().then(() => setReady(viewer !== undefined))
  }, [network])
  return isReady
}

export const LoadedViewer = lazy(async () => ({ default: viewer! }))
