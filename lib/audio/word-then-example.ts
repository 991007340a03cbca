import { devWarn } from '@/lib/dev-log'
import { onPlaybackChange, onPlaybackComplete, playClip, playExample, playWord } from './engine'

type Example = { zh: string; noAudio?: boolean; clipUrl?: string }

/**
 * Plays a word, then an example for it, or one of the two. Returns how to call off an example that still waits: so
 * does any other sound, and a learner who has gone elsewhere by then.
 */
export function playWordThenExample(
  wordId: string | null,
  example: Example | null,
  isListening: () => boolean,
): () => void {
  const sayExample = () => {
    if (!example) return
    const { zh, noAudio, clipUrl } = example
    const playing = clipUrl ? playClip(zh, clipUrl) : playExample(zh, noAudio)
    playing.catch((error) => devWarn('Auto-play example failed', error))
  }
  if (wordId === null) {
    sayExample()
    return () => {}
  }

  const wordKey = `word:${wordId}`
  let timer: ReturnType<typeof setTimeout>
  const stopListening = [
    // the player has to finish with the word first
    onPlaybackComplete((key) => {
      if (key === wordKey && isListening()) timer = setTimeout(sayExample)
    }),
    onPlaybackChange(({ key }) => {
      if (key !== null && key !== wordKey) callOff()
    }),
  ]
  const callOff = () => {
    clearTimeout(timer)
    stopListening.forEach((stop) => stop())
  }
  playWord(wordId).catch((error) => {
    callOff()
    devWarn('Auto-play word failed', error)
  })
  return callOff
}
