import { useEffect, useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { on } from '@/lib/events'
import { isLow, usageLeft, type UsageCount } from '@/lib/translation/allowance'
import { lastUsedKind, timeUntilReset, USAGE_USED, useUsage, type UsageKind } from '@/lib/translation/usage'
import { useTheme } from '@/lib/theme/theme'
import { labelWithValue } from '@/platform/spoken-state'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { useReducedMotion } from '@/ui/use-reduced-motion'
import { GAUGE_SLIDE_MS, UsageGauge } from './UsageGauge'
import { UsageSheet } from './UsageSheet'

const USE_SHOWN_MS = 4000
/** What a pill holds beside its text: the gauge, the gap, padding and borders. */
const BESIDE_TEXT = 13 + 4 + 2 * 7 + 2

type Props = {
  kind?: UsageKind
  /** The room there is for it. */
  maxWidth?: number
}

/** What is left of the day's allowance for AI: a small gauge, which speaks up when little is left or a use was counted. */
export function UsagePill({ kind = 'translations', maxWidth }: Props) {
  const { usage, isStale } = useUsage()
  const used = useLatestUse()
  const [open, setOpen] = useState(false)

  const counts = {
    translations: usageLeft(usage, 'translations', isStale),
    photos: usageLeft(usage, 'photos', isStale),
  }
  const other: UsageKind = kind === 'photos' ? 'translations' : 'photos'
  const told = used ?? [kind, other].find((kind) => isLow(counts[kind]))
  const count = told && counts[told]
  const show = () => setOpen(true)
  return (
    <>
      {told && count ? (
        <TellingPill
          kind={told}
          count={count}
          resetIn={timeUntilReset(usage!.resetsAt)}
          maxWidth={maxWidth}
          onPress={show}
        />
      ) : (
        <RestingButton kind={kind} count={counts[kind]} onPress={show} />
      )}
      <UsageSheet visible={open} onClose={() => setOpen(false)} />
    </>
  )
}

/** The kind of a use that was just counted, for a moment after the gauge has moved. */
function useLatestUse(): UsageKind | null {
  const still = useReducedMotion()
  const [kind, setKind] = useState<UsageKind | null>(null)
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout>
    const stopListening = on(USAGE_USED, () => {
      const used = lastUsedKind()
      clearTimeout(timer)
      timer = setTimeout(
        () => {
          setKind(used)
          timer = setTimeout(() => setKind(null), USE_SHOWN_MS)
        },
        still ? 0 : GAUGE_SLIDE_MS,
      )
    })
    return () => {
      stopListening()
      clearTimeout(timer)
    }
  }, [still])
  return kind
}

type RestingProps = { kind: UsageKind; count: UsageCount | null; onPress: () => void }

function RestingButton({ kind, count, onPress }: RestingProps) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      {...labelWithValue('Usage today', count ? `${count.left} of ${count.limit} ${kind} left` : undefined)}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [styles.resting, pressed && styles.pressed]}
    >
      {count ? (
        <UsageGauge kind={kind} count={count} size={18} />
      ) : (
        <Icon
          name={kind === 'photos' ? 'camera-outline' : 'flash-outline'}
          size={16}
          color={palette.textMuted}
        />
      )}
    </Pressable>
  )
}

type TellingProps = RestingProps & { count: UsageCount; resetIn: string | null; maxWidth?: number }

function TellingPill({ kind, count, resetIn, maxWidth = Infinity, onPress }: TellingProps) {
  const styles = useStyles()
  const [textWidth, setTextWidth] = useState(0)
  const low = isLow(count)
  const noun = `${kind === 'photos' ? 'photo' : 'translation'}${count.left === 1 ? '' : 's'}`
  const left = `${count.left || 'No'} ${noun} left`
  const full = low && resetIn ? `${left} · resets in ${resetIn}` : left
  const textStyle = [styles.text, low && styles.lowText]
  return (
    <Pressable
      role="button"
      aria-label={`${left} today`}
      hitSlop={8}
      onPress={onPress}
      style={({ pressed }) => [styles.pill, low && styles.low, pressed && styles.pressed]}
    >
      <UsageGauge kind={kind} count={count} size={13} />
      <Text numberOfLines={1} style={textStyle}>
        {textWidth + BESIDE_TEXT <= maxWidth ? full : left}
      </Text>
      <View aria-hidden style={styles.unseen}>
        <Text
          onLayout={(event) => setTextWidth(Math.ceil(event.nativeEvent.layout.width))}
          style={[textStyle, styles.measured]}
        >
          {full}
        </Text>
      </View>
    </Pressable>
  )
}

const useStyles = makeStyles((palette) => ({
  resting: {
    width: 34,
    height: 30,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 10,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minHeight: 30,
    maxWidth: '100%',
    paddingHorizontal: 7,
    borderWidth: 1,
    borderRadius: 15,
    borderColor: 'transparent',
    backgroundColor: palette.cardBorder,
    overflow: 'hidden',
  },
  low: { borderColor: palette.tint('warning', 0.3), backgroundColor: palette.tint('warning', 0.12) },
  pressed: { opacity: 0.7 },
  text: { flexShrink: 1, fontSize: 12, fontWeight: '700', color: palette.textMuted },
  lowText: { color: palette.warning },
  // so wide that the text in it never wraps
  unseen: { position: 'absolute', width: 1000, opacity: 0, pointerEvents: 'none' },
  measured: { alignSelf: 'flex-start' },
}))
