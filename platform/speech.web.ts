import type { DeviceVoice, Speech, SpeechOptions } from './speech'

export type { DeviceVoice, Speech, SpeechOptions }

/** Browsers load their voices after the first question for them; one without any never says so. */
const VOICES_TIME = 1000

export const speech: Speech | null = typeof speechSynthesis === 'undefined' ? null : browserSpeech()

function browserSpeech(): Speech {
  // A browser may drop an utterance that nobody holds, and then it never reports its end:
  // https://bugs.chromium.org/p/chromium/issues/detail?id=509488
  let current: SpeechSynthesisUtterance | undefined
  return {
    speakChinese(text, { voice, rate, onStart, onRange, onDone, onStopped, onError }) {
      const utterance = (current = new SpeechSynthesisUtterance(text))
      utterance.voice = speechSynthesis.getVoices().find(({ voiceURI }) => voiceURI === voice) ?? null
      utterance.lang = utterance.voice?.lang ?? 'zh-CN'
      utterance.rate = rate
      utterance.onstart = onStart
      utterance.onboundary = ({ charIndex, charLength }) => onRange(charIndex, charLength)
      utterance.onend = onDone
      utterance.onerror = ({ error }) =>
        error === 'canceled' || error === 'interrupted' ? onStopped() : onError(error)
      speechSynthesis.speak(current)
    },
    stop: () => speechSynthesis.cancel(),
    async listVoices() {
      if (speechSynthesis.getVoices().length === 0) await voicesChanged()
      return speechSynthesis.getVoices().map(({ voiceURI, lang, localService }) => ({
        id: voiceURI,
        language: lang,
        needsNetwork: !localService,
      }))
    },
    onVoicesChanged: (listener) => speechSynthesis.addEventListener('voiceschanged', listener),
  }
}

const voicesChanged = () =>
  new Promise<void>((resolve) => {
    speechSynthesis.addEventListener('voiceschanged', () => resolve(), { once: true })
    setTimeout(resolve, VOICES_TIME)
  })
