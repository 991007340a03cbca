import { useState } from 'react'
import { ActivityIndicator } from 'react-native'
import { timeSinceSync } from '@/lib/study/sync/last-sync'
import { alertFailure } from '@/lib/server/account'
import { refreshUser } from '@/lib/server/auth'
import { currentSession } from '@/lib/server/tokens'
import { isSyncHeld, syncNow } from '@/lib/study/sync/sync'
import { useTheme } from '@/lib/theme/theme'
import { ActionRow } from '@/ui/ActionRow'

/** Brings this device and the account together at once, and tells when that was done last. */
export function SyncRow({ isOnline }: { isOnline: boolean }) {
  const palette = useTheme()
  const [syncing, setSyncing] = useState(false)
  const [lastSync, setLastSync] = useState(timeSinceSync)

  const sync = async () => {
    setSyncing(true)
    const session = currentSession()
    try {
      const succeeded = await syncNow()
      await refreshUser()
      // whoever has signed in meanwhile has a sync of their own, and an account that is being deleted needs none
      if (!succeeded && session === currentSession() && !isSyncHeld())
        alertFailure('Sync failed', 'Could not sync with the server. Check your connection and try again.')
    } finally {
      setSyncing(false)
      setLastSync(timeSinceSync())
    }
  }
  return (
    <ActionRow
      label={isOnline ? 'Sync now' : 'Sync'}
      icon={syncing ? <ActivityIndicator size="small" color={palette.textMuted} /> : 'sync-outline'}
      note={lastSync}
      right={null}
      busy={syncing}
      disabled={!isOnline}
      onPress={sync}
    />
  )
}
