import { devWarn } from '@/lib/dev-log'
import { on } from '@/lib/events'
import { createSignal, useStore } from '@/lib/store'
import { getDb, getSetting, setSetting } from './connection'
import { settingOf, type SettingKey, type SettingValue, type SettingValues } from './setting-list'
import { transaction } from './transaction'

// What screens show of the settings. Unlike `getSetting` and `setSetting`, nothing here throws: a choice that can't
// be stored holds until the app is closed.

const known = new Map<SettingKey, string | null>()
const changed = createSignal()
export const subscribeSettings = changed.subscribe

export function readSetting<Key extends SettingKey>(key: Key): SettingValue<Key> {
  let text = known.get(key)
  if (text === undefined) {
    try {
      text = getSetting(key)
      known.set(key, text)
    } catch (error) {
      devWarn(`setting ${key} not read`, error)
    }
  }
  return settingOf(key).parse(text ?? null)
}

export const writeSetting = <Key extends SettingKey>(key: Key, value: SettingValue<Key>): void =>
  writeSettings({ [key]: value })

/** Settings that belong together: all are stored, or none, and nobody sees some of them without the others. */
export function writeSettings(values: SettingValues): void {
  const texts = (Object.keys(values) as SettingKey[]).map(
    (key) => [key, settingOf(key).format(values[key]!)] as const,
  )
  if (texts.length === 0) return
  for (const [key, text] of texts) known.set(key, text)
  try {
    transaction(getDb(), () => texts.forEach(([key, text]) => setSetting(key, text)))
  } catch (error) {
    devWarn(`setting ${Object.keys(values).join(', ')} not saved`, error)
  }
  changed.send()
}

/** Drops what is kept in memory, after the table was changed by other means. */
export function rereadSettings(): void {
  known.clear()
  changed.send()
}

on('data-cleared', rereadSettings)

/** A setting and the way to change it, the same on every screen that shows it. */
export function useSetting<Key extends SettingKey>(key: Key) {
  const read = () => readSetting(key)
  return [
    useStore({ get: read, subscribe: subscribeSettings }),
    (value: SettingValue<Key>) => writeSetting(key, value),
  ] as const
}
