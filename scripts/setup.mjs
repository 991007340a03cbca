// Gets what a fresh clone lacks. Runs before any package is there, so it uses Node alone.
import { execFileSync, spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'

const require = createRequire(import.meta.url)

process.env.EXPO_NO_TELEMETRY = '1'
process.chdir(new URL('..', import.meta.url).pathname)

export function run(command, args, options = {}) {
  execFileSync(command, args, { stdio: 'inherit', ...options })
}

export function installPackages() {
  const stamp = 'node_modules/.installed-from'
  const lock = createHash('sha256').update(readFileSync('package-lock.json')).digest('hex')
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === lock) return
  console.log('Installing packages …')
  run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'])
  writeFileSync(stamp, lock)
}

export function buildAssets() {
  run('npx', ['tsx', 'scripts/build-assets.ts'])
}

/** Lets the app that is built next ask the server in `tests/server/`. */
export function pointAtStandIn(origin, relay = '') {
  process.env.EXPO_PUBLIC_API_URL = origin
  process.env.EXPO_PUBLIC_RELAY_URL = relay
  process.env.EXPO_PUBLIC_CDN_URL = `${origin}/cdn`
}

/** The settings of a build for browser tests, which find every name in kavlo.test on their own machine. */
export function setTestSettings() {
  pointAtStandIn('http://api.kavlo.test', 'http://relay.kavlo.test')
  process.env.EXPO_PUBLIC_WEBSITE = 'http://kavlo.test'
  process.env.EXPO_PUBLIC_TERMS_URL = 'http://kavlo.test/terms'
  process.env.EXPO_PUBLIC_PRIVACY_URL = 'http://kavlo.test/privacy'
  process.env.EXPO_PUBLIC_SUPPORT_EMAIL = 'help@kavlo.test'
}

/**
 * The Chromium for the browser tests: the one set or installed, else Debian's package, else Playwright's own. The
 * one without windows starts a third faster.
 */
export function findChromium() {
  const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome']
  const installed = () =>
    [process.env.CHROMIUM, ...names.map((name) => `/usr/bin/${name}`)].find(
      (path) => path && existsSync(path),
    )
  if (!installed()) installDebianPackages('chromium-headless-shell')
  if (!hasChineseFont()) installDebianPackages('fonts-noto-cjk')
  if (installed()) return installed()
  run('npx', ['playwright', 'install', 'chromium'])
  return require('@playwright/test').chromium.executablePath()
}

/** The server for tests makes its recordings with these; without them those tests are left out. */
export function installVoice() {
  const missing = ['espeak-ng', 'sox'].some((command) => spawnSync(command, ['--version']).error)
  if (missing) installDebianPackages('espeak-ng', 'sox', 'libsox-fmt-mp3')
}

function hasChineseFont() {
  const fonts = spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' })
  return fonts.error !== undefined ? process.platform !== 'linux' : fonts.stdout.trim() !== ''
}

function installDebianPackages(...names) {
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return
  console.log(`Installing ${names.join(', ')} …`)
  run('apt-get', ['update', '-qq'])
  run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...names], {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  })
}
