import { View } from 'react-native'
import { pushOnce } from '@/lib/navigation/push-once'
import { aiStep, aiWait, countedTime, isStep, readingWait, type ScanWait } from '@/lib/scan/activity'
import { scanActivity, type Moment } from '@/lib/scan/states'
import { nextTryText } from '@/lib/scan/status-texts'
import type { AiState, OcrState } from '@/lib/scan/store'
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
  const network = useNetworkStatus()
  const activity = scanActivity(scan, network)
  const now = useNow(SECOND, isStep(activity) ? null : countedTime(activity))
  const { title, line } = contentOf(scan, { network, photosBack, now })
  const isImproved = scan.ocrState === 'done' && scan.aiState === 'done'
  return (
    <RecentCard
      title={title}
      line={line}
      at={scan.createdAt}
      running={isStep(activity) ? activity : undefined}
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

interface Content {
  title: string
  line: StatusLine
}

const busy = (text: string): StatusLine => ({ text, color: 'accentText' })
const quiet = (text: string): StatusLine => ({ text, color: 'textMuted' })
const failed = (text: string): StatusLine => ({ text, color: 'dangerPale', icon: 'warning-outline' })

const UNREAD: Record<Exclude<OcrState, 'done'>, (moment: Moment) => Content> = {
  run: () => ({ title: 'Reading the photo…', line: busy('Tap to watch') }),
  pending: ({ network, now }) => ({ title: 'Photo saved', line: waiting(readingWait(network), now) }),
  failed: () => ({ title: "Couldn't read this photo", line: failed('Open to try again') }),
}

const previewOf = ({ preview }: ScanSummary) => quiet(preview || ' ')

/** Below the title of a photo that is read. */
const READ: Record<AiState, (scan: ScanSummary, moment: Moment) => StatusLine> = {
  off: previewOf,
  run: ({ id }) => busy(aiStep(id).step === 'send' ? 'Sending the photo…' : 'Improving with AI…'),
  wait: (scan, { network, now }) => waiting(aiWait(scan, network), now),
  done: previewOf,
  failed(scan, { photosBack }) {
    if (scan.aiError !== 'limit') return failed('AI is unavailable')
    if (photosBack) return previewOf(scan)
    return { text: 'No photos left today', color: 'warning', icon: 'hand-left-outline' }
  },
}

function contentOf(scan: ScanSummary, moment: Moment): Content {
  const { ocrState, aiState, title } = scan
  if (ocrState !== 'done') return UNREAD[ocrState](moment)
  if (!title) return { title: 'No Chinese text found', line: quiet('Try rotating it') }
  return { title, line: READ[aiState](scan, moment) }
}

function waiting({ cause, nextTry }: ScanWait, now: number): StatusLine {
  const line = { color: 'warning', icon: 'cloud-offline-outline' } as const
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
