import { View } from 'react-native'
import { pushOnce } from '@/lib/navigation/push-once'
import { scanActivity, type ScanActivity } from '@/lib/scan/activity'
import { nextTryText } from '@/lib/scan/status-texts'
import type { ScanSummary } from '@/lib/scan/summaries'
import { useNetworkStatus } from '@/lib/server/network'
import { useTheme } from '@/lib/theme/theme'
import { useHasLeft } from '@/lib/translation/allowance'
import { dismissKeyboard } from '@/platform/on-screen-keyboard'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { useNow } from '@/ui/use-now'
import { RecentCard, type StatusLine } from './RecentCard'
import { ScanThumbnail } from './ScanThumbnail'

const SECOND = 1000

/** A scanned photo in the list of recent translations: its text, and how far it is read. */
export function ScanRow({ scan }: { scan: ScanSummary }) {
  const photosBack = useHasLeft('photos')
  const activity = scanActivity(scan, useNetworkStatus())
  const now = useNow(SECOND, activity && 'wait' in activity ? activity.nextTry : null)
  const { title, line } = contentOf(scan, activity, photosBack, now)
  const isImproved = scan.ocrState === 'done' && scan.aiState === 'done'
  return (
    <RecentCard
      title={title}
      line={line}
      at={scan.createdAt}
      running={activity && 'step' in activity ? activity : undefined}
      picture={<Picture scan={scan} isImproved={isImproved} />}
      faded={scan.ocrState === 'done' && !scan.title}
      onPress={() => open(scan.id)}
    />
  )
}

function open(id: string): void {
  dismissKeyboard()
  pushOnce(`/scan/${id}`)
}

function contentOf(
  { ocrState, title: found, preview, aiState, aiError }: ScanSummary,
  activity: ScanActivity | null,
  photosBack: boolean,
  now: number,
): { title: string; line: StatusLine } {
  if (ocrState === 'run')
    return { title: 'Reading the photo…', line: { text: 'Tap to watch', color: 'accentText' } }
  if (ocrState === 'pending') return { title: 'Photo saved', line: waiting(activity, now) }
  if (ocrState === 'failed') {
    const line = { text: 'Open to try again', color: 'dangerPale', icon: 'warning-outline' } as const
    return { title: "Couldn't read this photo", line }
  }
  if (!found) return { title: 'No Chinese text found', line: { text: 'Try rotating it', color: 'textMuted' } }
  if (activity && 'step' in activity) {
    const text = activity.step === 'send' ? 'Sending the photo…' : 'Improving with AI…'
    return { title: found, line: { text, color: 'accentText' } }
  }
  if (activity) return { title: found, line: waiting(activity, now) }
  if (aiState === 'failed' && aiError !== 'limit')
    return {
      title: found,
      line: { text: 'AI is unavailable', color: 'dangerPale', icon: 'warning-outline' },
    }
  if (aiState === 'failed' && !photosBack)
    return {
      title: found,
      line: { text: 'No photos left today', color: 'warning', icon: 'hand-left-outline' },
    }
  return { title: found, line: { text: preview || ' ', color: 'textMuted' } }
}

function waiting(activity: ScanActivity | null, now: number): StatusLine {
  const line = { color: 'warning', icon: 'cloud-offline-outline' } as const
  const { cause, nextTry } = activity && 'wait' in activity ? activity : { cause: 'offline', nextTry: null }
  if (cause === 'server') return { ...line, text: 'Waiting for the server · tap to view' }
  if (cause === 'offline') return { ...line, text: 'Waiting for connection… · tap to view' }
  return { ...line, text: `Slow connection · ${nextTryText(nextTry, now) ?? 'keeps trying'}` }
}

function Picture({ scan, isImproved }: { scan: ScanSummary; isImproved: boolean }) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View>
      <ScanThumbnail scan={scan} size={44} />
      {isImproved && (
        <View accessible role="img" aria-label="Improved with AI" style={styles.badge}>
          <Icon name="sparkles" size={10} color={palette.accent} />
        </View>
      )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  badge: {
    position: 'absolute',
    right: -5,
    bottom: -5,
    padding: 3,
    borderRadius: 8,
    backgroundColor: palette.card,
  },
}))
