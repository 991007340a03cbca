import { existsSync, readFileSync } from 'node:fs'
import { expect, test } from 'vitest'
import app from '@/app.json'
import { dependencies } from '@/package.json'

// A library that is added can ask for more than the app needs: each permission is either listed or blocked
test('the app asks for no permission of Android that nobody decided on', () => {
  const { permissions, blockedPermissions } = app.expo.android
  const manifests = Object.keys(dependencies)
    .map((name) => `node_modules/${name}/android/src/main/AndroidManifest.xml`)
    .filter((file) => existsSync(file))
  const asked = manifests.flatMap((file) =>
    [...readFileSync(file, 'utf8').matchAll(/<uses-permission[^>]*android:name="([^"]+)"/g)].map(
      ([, name]) => name,
    ),
  )

  expect(asked).toContain('android.permission.INTERNET')
  expect([...permissions, ...blockedPermissions]).toEqual(expect.arrayContaining(asked))
})
