import { getFreshReviewActive, getReviewCounts, getReviewDays } from './review-rounds'
import { getReviewDifficulty, getReviewScopeLabel } from './review-settings'
import { bucketOf, type ReviewBucket } from './review-words'
import { reviewDueLine } from './start-card'
import { countByAnswers } from './word-srs'

/** Everything that the Review page shows. */
export type ReviewPageModel = ReturnType<typeof readReviewPage>

export function readReviewPage() {
  const now = Date.now()
  const { waiting, scopedWaiting, tomorrow, reviewed, roundSize } = getReviewCounts(now)
  const isPaused = getFreshReviewActive(now) !== null
  return {
    /** Of all words, whatever list review is limited to. */
    dueLine: reviewDueLine({ due: waiting, tomorrow, roundSize: null, scope: null }),
    reviewed,
    buckets: countBuckets(),
    scopeLabel: getReviewScopeLabel(),
    roundSize,
    difficulty: getReviewDifficulty(),
    days: getReviewDays(),
    isPaused,
    canStart: isPaused || scopedWaiting > 0,
  }
}

function countBuckets(): Record<ReviewBucket, number> {
  const buckets = { solid: 0, practicing: 0, weak: 0, retired: 0 }
  for (const { count, ...answers } of countByAnswers()) buckets[bucketOf(answers)] += count
  return buckets
}
