import { ActivityIndicator, Pressable, Text, View } from 'react-native'
import { countedTime } from '@/lib/scan/activity'
import { runAi } from '@/lib/scan/ai-run'
import { photosBack } from '@/lib/scan/allowance'
import { captionOf } from '@/lib/scan/caption'
import { runOcr } from '@/lib/scan/pipeline'
import { scanActivity } from '@/lib/scan/states'
import type { Caption } from '@/lib/scan/status-texts'
import type { Scan } from '@/lib/scan/store'
import { useNetwork } from '@/lib/server/network'
import { useTheme } from '@/lib/theme/theme'
import { useUsage } from '@/lib/translation/usage'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { useNow } from '@/ui/use-now'
import { improve } from './ai-actions'

const SECOND = 1000

/** The caption of a photo: its title, or how far it is read, and what can be done about it. */
export function PhotoInfo({ scan, onInfo }: { scan: Scan; onInfo: () => void }) {
  const palette = useTheme()
  const styles = useStyles()
  const { status: network } = useNetwork()
  const { usage } = useUsage()
  const now = useNow(SECOND, countedTime(scanActivity(scan, network)))
  const caption = captionOf(scan, { network, photosBack: photosBack(usage), now })
  const { isBusy, isImproved, isRetry, isWarning, action } = caption
  return (
    <View style={styles.box}>
      <Pressable
        role="button"
        aria-label={labelOf(caption)}
        aria-busy={isBusy}
        disabled={isBusy}
        onPress={isRetry ? () => void runOcr(scan.id) : onInfo}
        style={({ pressed }) => [styles.main, pressed && styles.pressed]}
      >
        {isBusy && <ActivityIndicator size={14} color={palette.photoUi.captionAccent} />}
        {isImproved && <Icon name="sparkles" size={11} color={palette.photoUi.captionAccent} />}
        <Text numberOfLines={3} style={[styles.text, isWarning && styles.warning]}>
          {caption.text}
        </Text>
        {isRetry && <Text style={styles.action}>Retry</Text>}
        {!isRetry && !isBusy && !action && (
          <Icon name="information-circle-outline" size={14} color={palette.photoUi.captionMuted} />
        )}
      </Pressable>
      {action && (
        <Pressable
          role="button"
          hitSlop={{ top: 10, bottom: 10, left: 4, right: 10 }}
          onPress={() => void (action === 'improve' ? improve(scan.id) : runAi(scan.id))}
          style={({ pressed }) => [styles.main, pressed && styles.pressed]}
        >
          <Text aria-hidden style={styles.dot}>
            ·
          </Text>
          <Text style={styles.action}>{action === 'improve' ? 'Improve with AI' : 'Try again'}</Text>
        </Pressable>
      )}
    </View>
  )
}

const labelOf = ({ text, spoken = text, isRetry, isImproved }: Caption): string =>
  isRetry ? `${spoken}. Retry` : `${isImproved ? 'Improved with AI. ' : ''}${spoken}. Details`

const useStyles = makeStyles((palette) => ({
  box: {
    position: 'absolute',
    left: 12,
    bottom: 12,
    maxWidth: '78%',
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 5,
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderRadius: 6,
    backgroundColor: palette.photoUi.caption,
  },
  main: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 5 },
  pressed: { opacity: 0.6 },
  text: {
    flexShrink: 1,
    fontSize: 12,
    lineHeight: 16,
    fontVariant: ['tabular-nums'],
    color: palette.photoUi.captionText,
  },
  warning: { color: palette.photoUi.captionWarn },
  dot: { fontSize: 12, color: palette.photoUi.captionMuted },
  action: { fontSize: 12, lineHeight: 16, fontWeight: '700', color: palette.photoUi.captionAccent },
}))
