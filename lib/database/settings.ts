import { useSyncExternalStore } from 'react'
import { devWarn } from '@/lib/dev-log'
import { on } from '@/lib/events'
import { getDb, getSetting, setSetting } from './connection'
import { transaction } from './transaction'

// What screens show of the settings. Unlike `getSetting` and `setSetting`, nothing here throws: a choice that can't
// be stored holds until the app is closed.

const known = new Map<string, string | null>()
const listeners = new Set<() => void>()

export function readSetting(key: string, fallback: string): string {
  let value = known.get(key)
  if (value === undefined) {
    try {
      value = getSetting(key)
      known.set(key, value)
    } catch (error) {
      devWarn(`setting ${key} not read`, error)
    }
  }
  return value ?? fallback
}

export const writeSetting = (key: string, value: string): void => writeSettings({ [key]: value })

/** Settings that belong together: all are stored, or none, and nobody sees some of them without the others. */
export function writeSettings(values: Record<string, string>): void {
  const entries = Object.entries(values)
  if (entries.length === 0) return
  for (const [key, value] of entries) known.set(key, value)
  try {
    transaction(getDb(), () => entries.forEach(([key, value]) => setSetting(key, value)))
  } catch (error) {
    devWarn(`setting ${Object.keys(values).join(', ')} not saved`, error)
  }
  for (const listener of listeners) listener()
}

/** Drops what is kept in memory, after the table was changed by other means. */
export function rereadSettings(): void {
  known.clear()
  for (const listener of listeners) listener()
}

on('data-cleared', rereadSettings)

/** A setting and the way to change it, the same on every screen that shows it. */
export function useSetting(key: string, fallback: string) {
  const read = () => readSetting(key, fallback)
  return [
    useSyncExternalStore(subscribeSettings, read, read),
    (value: string) => writeSetting(key, value),
  ] as const
}

/** A setting that is on or off. */
export function useSwitch(key: string, onAtFirst: boolean) {
  const [stored, store] = useSetting(key, onAtFirst ? '1' : '0')
  const on = onAtFirst ? stored !== '0' : stored === '1'
  return [on, (on: boolean) => store(on ? '1' : '0')] as const
}

export function subscribeSettings(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
