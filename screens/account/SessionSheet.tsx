import { useRef } from 'react'
import { Text, View } from 'react-native'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { Pill } from './ServerList'
import type { AccountSession } from './SessionsScreen'

type Props = {
  session: AccountSession | undefined
  onClose: () => void
  onSignOut: (session: AccountSession) => void
}

export function SessionSheet({ session, onClose, onSignOut }: Props) {
  const sheet = useRef<BottomSheetHandle>(null)
  const leaving = useRef<AccountSession>(undefined)
  const closed = () => {
    onClose()
    if (leaving.current) onSignOut(leaving.current)
    leaving.current = undefined
  }
  return (
    <BottomSheetModal ref={sheet} visible={session !== undefined} onClose={closed} label={session?.label}>
      {session && (
        <Details
          session={session}
          onSignOut={() => {
            leaving.current = session
            sheet.current?.close()
          }}
        />
      )}
    </BottomSheetModal>
  )
}

function Details({ session, onSignOut }: { session: AccountSession; onSignOut: () => void }) {
  const palette = useTheme()
  const styles = useStyles()
  const time = (text: string | undefined) => {
    const date = new Date(text ?? '')
    return Number.isNaN(date.getTime()) ? undefined : date.toLocaleString()
  }
  const lines = {
    Type: session.kind === 'mobile' ? 'Mobile app' : 'Web browser',
    System: session.os,
    Browser: session.browser,
    'App version': session.appVersion,
    'IP address': session.ip,
    'Signed in': time(session.createdAt),
    'Last active': time(session.lastSeenAt),
  }
  return (
    <View style={styles.details}>
      <View style={styles.name}>
        <Icon name={session.icon} size={24} color={palette.textSecondary} />
        <Text role="heading" aria-level={2} numberOfLines={2} style={styles.label}>
          {session.label}
        </Text>
        {session.isCurrent && <Pill text="This device" />}
      </View>
      {Object.entries(lines).map(
        ([what, value]) =>
          value && (
            <View key={what} style={styles.line}>
              <Text style={styles.what}>{what}</Text>
              <Text style={styles.value}>{value}</Text>
            </View>
          ),
      )}
      {!session.isCurrent && (
        <PrimaryButton tone="danger" title="Sign out this session" onPress={onSignOut} />
      )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  details: { gap: 12 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingBottom: 4 },
  label: { flexShrink: 1, fontSize: 17, fontWeight: '600', color: palette.text },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: 16 },
  what: { fontSize: 14, color: palette.textMuted },
  value: { flexShrink: 1, fontSize: 14, textAlign: 'right', color: palette.text },
}))
