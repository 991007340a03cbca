import { createStore, useStore } from '@/lib/store'
import { onPlaybackChange, onPlaybackComplete, playTts, stopItem, stopPlayback } from './engine'

export { splitForTts, TTS_MAX_CHARS } from './split-for-tts'

/** A long text that is read aloud piece after piece. Whoever starts it chooses the id. */
export interface TtsSequenceState {
  id: string | null
  status: 'idle' | 'loading' | 'playing'
  /** Of the piece that is being read, and how many there are. */
  index: number
  total: number
}

type Sequence = {
  id: string
  pieces: string[]
  onError?: (error: unknown) => void
  phase: 'waiting' | 'started' | 'heard'
  timer?: ReturnType<typeof setTimeout>
}

const IDLE: TtsSequenceState = { id: null, status: 'idle', index: 0, total: 0 }
const START_TIMEOUT_MS = 10_000

const state = createStore(IDLE)
/** There is one at most. */
let current: Sequence | null = null

const keyOf = (sequence: Sequence) => `tts:${sequence.pieces[state.get().index]}`

export const ttsSequencer = {
  getState: state.get,
  /** Ends whatever sounds and reads these pieces in its place. */
  start(id: string, pieces: string[], onError?: (error: unknown) => void): void {
    end()
    stopPlayback()
    const spoken = pieces.filter(Boolean)
    if (spoken.length === 0) return
    current = { id, pieces: spoken, onError, phase: 'waiting' }
    void playPiece(current, 0)
  },
  /** Only this sequence, or any when there is no id. */
  stop(id?: string): void {
    if (!current || (id !== undefined && id !== current.id)) return
    const key = keyOf(current)
    end()
    stopItem(key)
  },
}

async function playPiece(sequence: Sequence, index: number): Promise<void> {
  const { id, pieces } = sequence
  sequence.phase = 'waiting'
  state.set({ id, status: 'loading', index, total: pieces.length })
  const isWaiting = () => current === sequence && state.get().index === index && sequence.phase === 'waiting'
  const fail = (error: unknown) => {
    if (!isWaiting()) return
    ttsSequencer.stop(id)
    sequence.onError?.(error)
  }
  try {
    await playTts(pieces[index]!)
    if (isWaiting())
      sequence.timer = setTimeout(() => fail(new Error('the sound never began')), START_TIMEOUT_MS)
  } catch (error) {
    // a voice that fails late has ended the sequence already
    if (current === sequence) ttsSequencer.stop(id)
    if (!current) sequence.onError?.(error)
  }
}

function end(): void {
  clearTimeout(current?.timer)
  current = null
  state.set(IDLE)
}

onPlaybackChange(({ key, isPlaying }) => {
  if (!current) return
  if (key === keyOf(current)) {
    if (current.phase === 'waiting') clearTimeout(current.timer)
    current.phase = 'started'
    if (isPlaying && state.get().status === 'loading') state.set({ ...state.get(), status: 'playing' })
  } else if (key !== null || current.phase === 'started') {
    // another sound has begun, or somebody has stopped this one
    end()
  }
})

onPlaybackComplete((key) => {
  if (!current || key !== keyOf(current)) return
  const sequence = current
  const next = state.get().index + 1
  sequence.phase = 'heard'
  // the player has to finish with this piece first
  sequence.timer = setTimeout(() => {
    if (next < sequence.pieces.length) void playPiece(sequence, next)
    else end()
  })
})

/** How the sequence with this id is doing. */
export const useTtsSequence = (id: string): TtsSequenceState =>
  useStore({ get: () => (state.get().id === id ? state.get() : IDLE), subscribe: state.subscribe })
