import { existsSync } from 'node:fs'
import { expect, test } from 'vitest'
import app from '@/app.json'
import { dependencies } from '@/package.json'

/** Libraries whose settings for native builds the app does without, and why. */
const without = {
  '@react-native-google-signin/google-signin': 'app.config.js adds it when the build has a client id',
  'expo-asset': 'only for files that native code reads',
  'expo-audio': 'asks for the microphone, and to play on in the background',
  'expo-file-system': 'only shows the app’s files to other apps',
  'expo-screen-orientation': 'only for how the app starts, which orientation in app.json tells',
  'expo-status-bar': 'only for the bar before the app draws its own',
  'expo-system-ui': 'Expo applies it by itself',
}

// A library that lacks its native settings breaks the build of a phone, or the app on it; browsers don't tell
test('each library that brings settings for native builds has them in app.json, or a reason', () => {
  const libraries = Object.keys(dependencies).filter((name) =>
    existsSync(`node_modules/${name}/app.plugin.js`),
  )
  const listed = app.expo.plugins.flat().filter((name) => libraries.includes(String(name)))
  expect([...listed, ...Object.keys(without)].sort()).toEqual(libraries.sort())
})
