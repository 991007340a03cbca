import type { Page } from '@playwright/test'

/** Spoken in place of the speech that headless browsers lack. */
export type Utterance = { text: string; voice: string | undefined; rate: number }

/** Gives the browser a voice for each language. Each character takes 100 ms. */
export async function installVoices(page: Page, languages: string[]): Promise<void> {
  await page.addInitScript((languages) => {
    let voices: object[] = []
    const said: Utterance[] = []
    let current: { utterance: SpeechSynthesisUtterance; timer: number } | undefined
    const synthesis = Object.assign(new EventTarget(), {
      getVoices: () => voices,
      install(languages: string[]) {
        voices = languages.map((lang) => ({
          voiceURI: `voice-${lang}`,
          name: lang,
          lang,
          localService: true,
        }))
        synthesis.dispatchEvent(new Event('voiceschanged'))
      },
      speak(utterance: SpeechSynthesisUtterance) {
        said.push({ text: utterance.text, voice: utterance.voice?.voiceURI, rate: utterance.rate })
        const timer = window.setTimeout(() => {
          current = undefined
          utterance.onend?.(new Event('end') as SpeechSynthesisEvent)
        }, utterance.text.length * 100)
        current = { utterance, timer }
        setTimeout(() => utterance.onstart?.(new Event('start') as SpeechSynthesisEvent))
      },
      cancel() {
        if (!current) return
        clearTimeout(current.timer)
        const { utterance } = current
        current = undefined
        utterance.onerror?.(
          Object.assign(new Event('error'), { error: 'canceled' }) as SpeechSynthesisErrorEvent,
        )
      },
    })
    synthesis.install(languages)
    Object.defineProperty(window, 'speechSynthesis', { value: synthesis, configurable: true })
    class FakeUtterance {
      voice = null
      rate = 1
      constructor(public text: string) {}
    }
    Object.assign(window, { SpeechSynthesisUtterance: FakeUtterance, said })
  }, languages)
}

/** As when the user installs or removes voices while the app is open. */
export const changeVoices = (page: Page, languages: string[]) =>
  page.evaluate(
    (languages) => (speechSynthesis as unknown as { install(languages: string[]): void }).install(languages),
    languages,
  )

export const spokenBy = (page: Page) => page.evaluate(() => (window as unknown as { said: Utterance[] }).said)
