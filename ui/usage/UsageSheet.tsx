import { useEffect, useRef, useState } from 'react'
import { Text, View } from 'react-native'
import { useAuth } from '@/lib/server/auth'
import { useNetworkStatus } from '@/lib/server/network'
import {
  formatPlanEnd,
  isLow,
  planAllowance,
  resetLine,
  unreachableLine,
  usageLeft,
  usageSignIn,
  USAGE_SIGN_IN_ROW,
  type UsageCount,
} from '@/lib/translation/allowance'
import {
  fetchUsage,
  timeUntilReset,
  useUsage,
  type CachedUsage,
  type UsageKind,
} from '@/lib/translation/usage'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { Icon, type IconName } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { PickerHeader } from '@/ui/sheets/PickerHeader'
import { SheetClose } from '@/ui/sheets/SheetIconButton'
import { SignInButton } from './SignInButton'
import { UsageGauge } from './UsageGauge'
import { useOpenSignIn } from './use-open-sign-in'

const CLOSING_MS = 250

type Props = { visible: boolean; onClose: () => void }

/** The day's allowance in full. */
export function UsageSheet({ visible, onClose }: Props) {
  const sheet = useRef<BottomSheetHandle>(null)
  const openSignIn = useOpenSignIn()
  const signIn = () => {
    sheet.current?.close()
    setTimeout(openSignIn, CLOSING_MS)
  }
  return (
    <BottomSheetModal ref={sheet} visible={visible} onClose={onClose} label="AI today">
      <PickerHeader title="AI today" after={<SheetClose inline onPress={() => sheet.current?.close()} />} />
      <Content signIn={signIn} />
    </BottomSheetModal>
  )
}

function Content({ signIn }: { signIn: () => void }) {
  const styles = useStyles()
  const { usage, isStale } = useUsage()
  const { isLoggedIn } = useAuth()
  const network = useNetworkStatus()
  useEffect(() => void fetchUsage({ force: true }), [])

  const translations = usageLeft(usage, 'translations', isStale)
  const photos = usageLeft(usage, 'photos', isStale)
  const invitation = usageSignIn(translations?.left === 0, photos?.left === 0) ?? USAGE_SIGN_IN_ROW
  return (
    <View style={styles.content}>
      <Subtitle usage={usage} stale={isStale} />
      <View style={[styles.counts, network !== 'online' && usage && styles.old]}>
        <CountRow kind="translations" label="Translations" count={translations} />
        {(photos || !usage) && <CountRow kind="photos" label="Photos read with AI" count={photos} />}
      </View>
      <Plan usage={usage} />
      {!isLoggedIn && <SignInButton title={invitation} disabled={network === 'offline'} onPress={signIn} />}
      <ScaledText style={styles.foot}>
        A photo counts each time AI reads it: AI fixes the characters, finds the words and translates every
        line. Tapping words without AI, the dictionary and flashcards never count.
      </ScaledText>
    </View>
  )
}

type Known = { usage: CachedUsage | null }

function Subtitle({ usage, stale }: Known & { stale: boolean }) {
  const palette = useTheme()
  const styles = useStyles()
  const network = useNetworkStatus()
  const [now] = useState(Date.now)
  if (network !== 'online') {
    const age = usage && Math.max(0, now - usage.lastFetchedAt)
    return (
      <View style={styles.line}>
        <Icon name="cloud-offline-outline" size={15} color={palette.textMuted} />
        <ScaledText style={[styles.subtitle, styles.fill]}>
          {unreachableLine(network === 'offline', age, stale)}
        </ScaledText>
      </View>
    )
  }
  const resetIn = usage && !stale ? timeUntilReset(usage.resetsAt) : null
  const clock = resetIn ? timeOfDay(usage!.resetsAt) : undefined
  return <ScaledText style={styles.subtitle}>{usage ? resetLine(resetIn, clock) : 'Loading…'}</ScaledText>
}

const timeOfDay = (iso: string): string =>
  new Date(iso).toLocaleTimeString(undefined, { hour: '2-digit', minute: '2-digit' })

type CountProps = { kind: UsageKind; label: string; count: UsageCount | null }

function CountRow({ kind, label, count }: CountProps) {
  const styles = useStyles()
  const low = isLow(count)
  const share = count && count.limit > 0 ? Math.round((100 * count.left) / count.limit) : 0
  return (
    <View style={styles.count}>
      <View style={styles.line}>
        <UsageGauge kind={kind} count={count} size={16} />
        <ScaledText style={[styles.label, styles.fill]}>{label}</ScaledText>
        <ScaledText style={styles.of}>
          {count ? (
            <>
              <Text style={[styles.left, low && styles.low]}>{count.left || 'None'} left</Text> of{' '}
              {count.limit}
            </>
          ) : (
            '…'
          )}
        </ScaledText>
      </View>
      <View style={styles.track}>
        <View style={[styles.bar, low && styles.lowBar, { width: `${share}%` }]} />
      </View>
    </View>
  )
}

const PLANS: Record<string, { name: string; icon: IconName }> = {
  guest: { name: 'Guest', icon: 'person-outline' },
  pro: { name: 'Pro', icon: 'star' },
}
const FREE_PLAN = { name: 'Free account', icon: 'happy-outline' } as const

function Plan({ usage }: Known) {
  const palette = useTheme()
  const styles = useStyles()
  const { user } = useAuth()
  const counted = usage && usage.tier !== 'guest' ? usage.tier : undefined
  const tier = user ? (counted ?? (user.tier || 'free')) : 'guest'
  const { name, icon } = PLANS[tier] ?? FREE_PLAN
  // the counts may still be those of whoever was signed in before
  const known = usage?.tier === tier ? usage : null
  const end = known && PLANS[tier] !== PLANS.guest && tier !== 'free' && formatPlanEnd(known.tierExpiresAt)
  return (
    <View style={styles.line}>
      <Icon name={icon} size={18} color={palette.accent} />
      <View style={styles.fill}>
        <ScaledText style={styles.label}>
          {name}
          {end && ` until ${end}`}
        </ScaledText>
        {known && (
          <ScaledText style={styles.subtitle}>
            {planAllowance(known.translateLimit, known.photoLimit)}
          </ScaledText>
        )}
      </View>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  content: { gap: 18, paddingTop: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  fill: { flex: 1 },
  subtitle: { fontSize: 13, lineHeight: 18, color: palette.textMuted },
  counts: { gap: 16 },
  old: { opacity: 0.55 },
  count: { gap: 8 },
  label: { fontSize: 15, color: palette.text },
  of: { fontSize: 14, color: palette.textMuted },
  left: { fontWeight: '700', color: palette.text },
  low: { color: palette.warning },
  track: { height: 6, borderRadius: 3, overflow: 'hidden', backgroundColor: palette.ringTrack },
  bar: { height: 6, borderRadius: 3, backgroundColor: palette.accent },
  lowBar: { backgroundColor: palette.warning },
  foot: { fontSize: 12, lineHeight: 17, color: palette.textMuted },
}))
