import { useState } from 'react'
import { ActivityIndicator, Pressable, Text, View } from 'react-native'
import type { NetworkState } from '@/lib/server/network'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from './Icon'
import { makeStyles } from './make-styles'

/** Tells why what needs the server is off; nothing while it can be reached. */
export function NetworkBanner({ network }: { network: NetworkState }) {
  const palette = useTheme()
  const styles = useStyles()
  const [retrying, setRetrying] = useState(false)

  if (network.isOnline) return null
  if (network.isOffline) {
    return (
      <View style={[styles.banner, styles.offline]}>
        <Icon name="cloud-offline-outline" size={16} color={palette.textSecondary} />
        <Text style={[styles.text, { color: palette.textSecondary }]}>
          You&apos;re offline. Some features are unavailable.
        </Text>
      </View>
    )
  }

  const retry = async () => {
    setRetrying(true)
    await network.refresh().finally(() => setRetrying(false))
  }
  return (
    <Pressable
      role="button"
      aria-busy={retrying}
      onPress={retrying ? undefined : retry}
      style={({ pressed }) => [styles.banner, styles.serverDown, pressed && styles.pressed]}
    >
      <Icon name="warning-outline" size={16} color={palette.warning} />
      <Text style={[styles.text, { color: palette.warning }]}>Servers temporarily unavailable.</Text>
      {retrying ? (
        <ActivityIndicator size="small" color={palette.warning} />
      ) : (
        <Text style={[styles.retry, { color: palette.warning }]}>Retry</Text>
      )}
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderRadius: 12,
    borderWidth: 1,
  },
  offline: { borderColor: 'transparent', backgroundColor: palette.tint('gray', 0.15) },
  serverDown: {
    borderColor: palette.tint('warning', 0.25),
    backgroundColor: palette.tint('warning', 0.1),
  },
  pressed: { opacity: 0.7 },
  text: { flex: 1, fontSize: 13, lineHeight: 18 },
  retry: { fontSize: 13, fontWeight: '600' },
}))
