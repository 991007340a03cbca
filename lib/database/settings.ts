import { useSyncExternalStore } from 'react'
import { devWarn } from '@/lib/dev-log'
import { on } from '@/lib/events'
import { getSetting, setSetting } from './connection'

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

export function writeSetting(key: string, value: string): void {
  known.set(key, value)
  try {
    setSetting(key, value)
  } catch (error) {
    devWarn(`setting ${key} not saved`, error)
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

export function subscribeSettings(listener: () => void): () => void {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}
