import { SETTINGS, type SettingKey, type SettingValue } from '@/lib/database/setting-list'
import { readSetting, writeSetting } from '@/lib/database/settings'
import { createStore, useStore } from '@/lib/store'

/** "natural" plays recordings only, "backup" lets the phone's voice fill their gaps, "phone" prefers that voice. */
export const AUDIO_MODES = SETTINGS.audio_mode.values
export type AudioMode = (typeof AUDIO_MODES)[number]

/** 1 is normal speed. Recordings and the phone's voice share it. */
export const AUDIO_SPEEDS = SETTINGS.audio_speed.values
export type AudioSpeed = (typeof AUDIO_SPEEDS)[number]

// Counts whatever can change what plays: these choices, the recordings on offer, the phone's voices
const version = createStore(0)

export const bumpAudioPrefs = (): void => version.set(version.get() + 1)
export const subscribeAudioPrefs = version.subscribe

/** For screens that show what can play: draws them anew whenever that may have changed. */
export const useAudioPrefsVersion = (): number => useStore(version)

export const parseAudioMode = (text: string): AudioMode => SETTINGS.audio_mode.parse(text)
export const parseAudioSpeed = (text: string): AudioSpeed => SETTINGS.audio_speed.parse(text)

export const getAudioMode = (): AudioMode => readSetting('audio_mode')
export const setAudioMode = (mode: AudioMode): void => choose('audio_mode', mode)

export const getAudioSpeed = (): AudioSpeed => readSetting('audio_speed')
export const setAudioSpeed = (speed: number): void => choose('audio_speed', parseAudioSpeed(String(speed)))

/** Null leaves the choice to the app. */
export const getPhoneVoiceId = (): string | null => readSetting('phone_voice_id') || null
export const setPhoneVoiceId = (id: string | null): void => choose('phone_voice_id', id ?? '')

function choose<Key extends SettingKey>(key: Key, value: SettingValue<Key>): void {
  writeSetting(key, value)
  bumpAudioPrefs()
}
