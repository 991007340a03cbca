import { NativeModule } from 'expo'

type Events = { 'Exponent.speakingDone'(said: { id: string }): void }

/** Has one voice, which is done at once. */
class Speech extends NativeModule<Events> {
  getVoices = async () => [{ identifier: 'zh-voice', name: 'Chinese', language: 'zh-CN', quality: 'Default' }]
  speak = (id: string) => void setTimeout(() => this.emit('Exponent.speakingDone', { id }))
  stop = async () => {}
}

export default new Speech()
