import { getPlaybackState } from '@/lib/audio/sound'
import { devWarn } from '@/lib/dev-log'
import { msSinceActivity } from './activity'
import { isMapOpen } from './map-state'

/** What is in view on an open page, on any page, what may be opened next, and what can wait. */
export type StillPriority = 'open' | 'now' | 'ahead' | 'low'

export interface StillWant {
  /** Whoever asked still wants the picture. */
  wanted?: () => boolean
  /** Their screen is the one in front. */
  inFront?: () => boolean
}

interface Job {
  key: string
  priority: StillPriority
  wants: StillWant[]
  run: () => Promise<string>
  result: Promise<string | null>
  settle: (uri: string | null) => void
}

const RANKS: StillPriority[] = ['open', 'now', 'ahead', 'low']
/** How long the user has to rest before a picture is begun. */
const QUIET_MS = { open: 80, now: 300, ahead: 1200, low: 2500 }
const LOOK_AGAIN_MS = { open: 40, now: 40, ahead: 250, low: 250 }

const jobs = new Map<string, Job>()
const waiting: Job[] = []
let isPumping = false
let wake = () => {}

/** Makes one picture at a time, the most urgent first. Those who want the same one share it; null when it fails. */
export function queueStill(
  key: string,
  run: () => Promise<string>,
  priority: StillPriority,
  want: StillWant,
): Promise<string | null> {
  const known = jobs.get(key)
  if (known) {
    known.wants.push(want)
    if (RANKS.indexOf(priority) < RANKS.indexOf(known.priority)) known.priority = priority
    wake()
    return known.result
  }
  let settle!: Job['settle']
  const result = new Promise<string | null>((resolve) => (settle = resolve))
  const job = { key, priority, wants: [want], run, result, settle }
  jobs.set(key, job)
  waiting.push(job)
  wake()
  void pump()
  return result
}

const isWanted = ({ wanted }: StillWant) => wanted?.() ?? true

/** A picture on a covered page can wait. */
function urgencyOf({ priority, wants }: Job): StillPriority {
  const isSeen = wants.some((want) => isWanted(want) && (want.inFront?.() ?? true))
  return isSeen || priority === 'low' ? priority : 'ahead'
}

function mayStart(urgency: StillPriority): boolean {
  if (isMapOpen() || msSinceActivity() < QUIET_MS[urgency]) return false
  return urgency === 'open' || urgency === 'now' || !getPlaybackState().isPlaying
}

async function pump(): Promise<void> {
  if (isPumping) return
  isPumping = true
  for (;;) {
    for (const job of waiting.filter(({ wants }) => !wants.some(isWanted))) finish(job, null)
    const [next] = waiting
      .map((job) => ({ job, urgency: urgencyOf(job) }))
      .sort((a, b) => RANKS.indexOf(a.urgency) - RANKS.indexOf(b.urgency))
    if (!next) break
    const { job, urgency } = next
    if (!mayStart(urgency)) {
      await pause(LOOK_AGAIN_MS[urgency])
      continue
    }
    waiting.splice(waiting.indexOf(job), 1)
    try {
      finish(job, await job.run())
    } catch (error) {
      devWarn(`${job.key} failed`, error)
      finish(job, null)
    }
  }
  isPumping = false
}

function finish(job: Job, uri: string | null): void {
  const at = waiting.indexOf(job)
  if (at >= 0) waiting.splice(at, 1)
  jobs.delete(job.key)
  job.settle(uri)
}

/** Ends early when something new is asked for. */
const pause = (ms: number) =>
  new Promise<void>((resolve) => {
    const timer = setTimeout(resolve, ms)
    wake = () => {
      clearTimeout(timer)
      resolve()
    }
  })
