/** A voice that the device can speak with. */
export interface DeviceVoice {
  id: string
  /** Such as "zh-CN". */
  language: string
  needsNetwork: boolean
}

export interface SpeechOptions {
  /** One of `listVoices`; the device chooses when there is none. */
  voice: string | null
  /** 1 is normal speed. */
  rate: number
  /** The voice can be heard. */
  onStart(): void
  /** What is being said just now, in UTF-16 units. */
  onRange(start: number, length: number): void
  onDone(): void
  onStopped(): void
  onError(error: unknown): void
}

/** The device's own voice. */
export interface Speech {
  speakChinese(text: string, options: SpeechOptions): void
  stop(): void | Promise<void>
  listVoices(): Promise<DeviceVoice[]>
  /** Only browsers tell that their voices have changed. */
  onVoicesChanged(listener: () => void): void
}

/** Null in a build without it. */
export const speech: Speech | null = loadSpeech()

function loadSpeech(): Speech | null {
  let speech: typeof import('expo-speech')
  try {
    speech = require('expo-speech')
  } catch {
    return null
  }
  return {
    speakChinese(text, { voice, rate, onStart, onRange, onDone, onStopped, onError }) {
      speech.speak(text, {
        language: 'zh',
        voice: voice ?? undefined,
        rate,
        onStart,
        onBoundary: ({ charIndex, charLength }: { charIndex: number; charLength: number }) =>
          onRange(charIndex, charLength),
        onDone,
        onStopped,
        onError,
      })
    },
    stop: speech.stop,
    listVoices: async () =>
      (await speech.getAvailableVoicesAsync()).map(({ identifier, language }) => ({
        id: identifier,
        language,
        // Android tells it only in the name
        needsNetwork: /-network$/i.test(identifier),
      })),
    onVoicesChanged() {},
  }
}
