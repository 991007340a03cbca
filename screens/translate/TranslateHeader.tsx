import { useState } from 'react'
import { ActivityIndicator, Pressable, Text, View } from 'react-native'
import { devWarn } from '@/lib/dev-log'
import { useNetwork } from '@/lib/server/network'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'
import { UsagePill } from '@/ui/usage/UsagePill'

/** Tells beside the title whether there is a connection and, if so, how many translations are left. */
export function TranslateHeader({ onBack }: { onBack?: () => void }) {
  const styles = useStyles()
  const [room, setRoom] = useState<number>()
  const network = useNetwork()
  const [checking, setChecking] = useState(false)

  const check = async () => {
    setChecking(true)
    try {
      await network.refresh()
    } catch (error) {
      devWarn('network re-check failed', error)
    }
    setChecking(false)
  }
  const right = (
    <View style={styles.right} onLayout={(event) => setRoom(event.nativeEvent.layout.width)}>
      {checking || !network.isOnline ? (
        <ConnectionPill serverDown={network.isServerDown} checking={checking} onPress={check} />
      ) : (
        <UsagePill maxWidth={room} />
      )}
    </View>
  )
  return (
    <PageHeader
      title="Translate"
      icon={onBack ? undefined : 'language-outline'}
      onBack={onBack}
      beside={right}
    />
  )
}

type PillProps = { serverDown: boolean; checking: boolean; onPress: () => void }

function ConnectionPill({ serverDown, checking, onPress }: PillProps) {
  const palette = useTheme()
  const styles = useStyles()
  const label = serverDown ? 'Server unreachable' : 'Offline'
  return (
    <Pressable
      role="button"
      aria-label={checking ? 'Checking connection' : `${label}. Tap to check again`}
      aria-busy={checking}
      hitSlop={8}
      onPress={checking ? undefined : onPress}
      style={({ pressed }) => [styles.pill, pressed && !checking && styles.pressed]}
    >
      {checking ? (
        <ActivityIndicator size={13} color={palette.warning} />
      ) : (
        <Icon name="cloud-offline-outline" size={13} color={palette.warning} />
      )}
      <Text numberOfLines={1} style={styles.pillText}>
        {checking ? 'Checking…' : serverDown ? 'Server down' : 'Offline'}
      </Text>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  right: { flex: 1, alignItems: 'flex-end', marginLeft: 12, marginRight: 8 },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    minHeight: 30,
    paddingHorizontal: 10,
    borderWidth: 1,
    borderRadius: 15,
    borderColor: palette.tint('warning', 0.3),
    backgroundColor: palette.tint('warning', 0.12),
  },
  pressed: { opacity: 0.7 },
  pillText: { flexShrink: 1, fontSize: 12, fontWeight: '700', color: palette.warning },
}))
