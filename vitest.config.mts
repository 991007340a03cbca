import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'

// what tests expect of dates and numbers, wherever they run
Object.assign(process.env, { TZ: 'UTC', LC_ALL: 'en_US.UTF-8' })

export default defineConfig({
  resolve: {
    alias: { '@': fileURLToPath(new URL('.', import.meta.url)).replace(/\/$/, '') },
    // what a module needs of the machine comes from its Node side in tests
    extensions: ['.node.ts', '.web.ts', '.web.tsx', '.ts', '.tsx', '.js', '.json'],
  },
  test: {
    include: ['{lib,platform,scripts,ui,screens}/**/*.test.ts'],
    // a test that passes waits for nothing, however slow the machine
    testTimeout: 900_000,
    hookTimeout: 900_000,
    // what a test that passes has provoked is no news
    silent: 'passed-only',
  },
})
