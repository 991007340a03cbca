import { useEffect } from 'react'
import { View } from 'react-native'
import { useAuth } from '@/lib/server/auth'
import { useNetworkStatus } from '@/lib/server/network'
import type { TranslateErrorCode } from '@/lib/translation/errors'
import { limitCard, type LimitCard } from '@/lib/translation/limit-card'
import { fetchUsage, timeUntilReset, useUsage } from '@/lib/translation/usage'
import { useTheme } from '@/lib/theme/theme'
import { Card } from '@/ui/Card'
import { ScaledText } from '@/ui/font-scale'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { SignInButton } from '@/ui/usage/SignInButton'
import { useOpenSignIn } from '@/ui/usage/use-open-sign-in'
import { useAnnounced } from '@/ui/use-announced'
import { errorMeta } from './error-meta'
import { SmallButton } from './SmallButton'

type Props = { error: TranslateErrorCode | null; onRetry: () => void }

/** Why there is no translation, and what can be done about it. */
export function FailureCard({ error, onRetry }: Props) {
  const { user } = useAuth()
  const { usage, isStale: stale } = useUsage()
  // whether translations are back is known to the server alone
  const isOutdated = error === 'rate_limited' && stale
  useEffect(() => {
    if (isOutdated) void fetchUsage({ force: true })
  }, [isOutdated])

  const resetIn = usage && timeUntilReset(usage.resetsAt)
  const limit = limitCard({ error, signedIn: user !== null, usage, stale, resetIn })
  return limit ? <Limit card={limit} onRetry={onRetry} /> : <ErrorBanner error={error} onRetry={onRetry} />
}

function ErrorBanner({ error, onRetry }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const { icon, title, body } = errorMeta(error)
  useAnnounced(`${title}. ${body}`)
  return (
    <Card style={[styles.error, styles.row]}>
      <Icon name={icon} size={20} color={palette.dangerPale} />
      <View style={styles.texts}>
        <ScaledText style={[styles.title, styles.errorText]}>{title}</ScaledText>
        <ScaledText style={[styles.body, styles.errorText]}>{body}</ScaledText>
      </View>
      <SmallButton label="Try again" tone="red" onPress={onRetry} />
    </Card>
  )
}

const LIMIT_ICONS: Record<LimitCard['reason'], IconName> = {
  paused: 'pause-circle-outline',
  renewed: 'refresh-outline',
  'used-up': 'hand-left-outline',
}

function Limit({ card, onRetry }: { card: LimitCard; onRetry: () => void }) {
  const palette = useTheme()
  const styles = useStyles()
  const openSignIn = useOpenSignIn()
  const unreachable = useNetworkStatus() !== 'online'
  useAnnounced(`${card.title}. ${card.body}`)
  return (
    <Card style={styles.card}>
      <View style={styles.row}>
        <Icon name={LIMIT_ICONS[card.reason]} size={20} color={palette.warning} />
        <View style={styles.texts}>
          <ScaledText style={styles.title}>{card.title}</ScaledText>
          <ScaledText style={styles.body}>{card.body}</ScaledText>
        </View>
        {card.canRetry && <SmallButton label="Try again" tone="orange" onPress={onRetry} />}
      </View>
      {card.signIn && <SignInButton title={card.signIn} disabled={unreachable} onPress={openSignIn} />}
    </Card>
  )
}

const useStyles = makeStyles((palette) => ({
  card: { gap: 14 },
  error: { borderColor: palette.tint('danger', 0.3), backgroundColor: palette.tint('danger', 0.1) },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 3 },
  title: { fontSize: 15, lineHeight: 20, fontWeight: '600', color: palette.text },
  body: { fontSize: 13, lineHeight: 19, color: palette.textSecondary },
  errorText: { color: palette.dangerPale },
}))
