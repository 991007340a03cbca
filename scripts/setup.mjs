// Gets what a fresh clone lacks. Runs before any package is there, so it uses Node alone.
import { spawn, spawnSync } from 'node:child_process'
import { createHash } from 'node:crypto'
import { existsSync, readFileSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { join } from 'node:path'
import { fileURLToPath } from 'node:url'

const require = createRequire(import.meta.url)

process.env.EXPO_NO_TELEMETRY = '1'
process.chdir(fileURLToPath(new URL('..', import.meta.url)))

/** On Windows npm's commands are scripts, which only a shell runs. */
export const shell = process.platform === 'win32'

/** Runs a command and tells whether it succeeded. When we are stopped, it is stopped first. */
export function succeeds(command, args, options) {
  const child = spawn(command, args, { stdio: 'inherit', shell, ...options })
  const stop = (signal) => {
    child.once('close', () => process.exit(1))
    child.kill(options?.killSignal ?? signal)
  }
  const signals = ['SIGINT', 'SIGTERM', 'SIGHUP']
  for (const signal of signals) process.once(signal, stop)
  return new Promise((resolve) => {
    child.once('error', () => resolve(false))
    child.once('close', (status) => {
      for (const signal of signals) process.off(signal, stop)
      resolve(status === 0)
    })
  })
}

/** Runs a command that has said what is wrong if it fails: then there is nothing to go on with. */
export async function run(command, args, options) {
  if (!(await succeeds(command, args, options))) process.exit(1)
}

export async function installPackages() {
  const stamp = 'node_modules/.installed-from'
  const lock = readFileSync('package-lock.json', 'utf8')
  const version = createHash('sha256').update(lock).digest('hex')
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === version && areThere(JSON.parse(lock).packages))
    return
  console.log('Installing packages …')
  // when asked to stop, npm first gets all packages
  const options = { killSignal: 'SIGKILL' }
  await run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], options)
  writeFileSync(stamp, version)
}

/** Whether no package was deleted since. Those for other systems were never there. */
const areThere = (packages) =>
  Object.entries(packages).every(
    ([folder, { optional }]) => optional || existsSync(join(folder, 'package.json')),
  )

export const buildAssets = () => run('npx', ['tsx', 'scripts/build-assets.ts'])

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
 * The Chromium for the browser tests: the one set or installed, else Debian's package, else Playwright's own, if any
 * can be had. The one without windows starts a third faster.
 */
export async function findChromium() {
  const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome']
  const installed = () => [process.env.CHROMIUM, ...names.map((name) => `/usr/bin/${name}`)].find(starts)
  if (!installed()) await installDebianPackages('chromium-headless-shell')
  if (!hasChineseFont()) await installDebianPackages('fonts-noto-cjk')
  if (installed()) return installed()
  const own = require('@playwright/test').chromium.executablePath()
  if (!existsSync(own)) {
    console.log('Installing Chromium …')
    await succeeds('npx', ['playwright', 'install', 'chromium'], { stdio: 'ignore' })
  }
  return [own].find(starts)
}

/** On Linux a browser that is there may lack the libraries that it needs, or only say how to install it. */
const starts = (path) =>
  path && existsSync(path) && (process.platform !== 'linux' || spawnSync(path, ['--version']).status === 0)

/** The server for tests makes its recordings with these; without them those tests are left out. */
export async function installVoice() {
  const missing = ['espeak-ng', 'sox'].some((command) => spawnSync(command, ['--version']).error)
  if (missing) await installDebianPackages('espeak-ng', 'sox', 'libsox-fmt-mp3')
}

function hasChineseFont() {
  const fonts = spawnSync('fc-list', [':lang=zh'], { encoding: 'utf8' })
  return fonts.error !== undefined ? process.platform !== 'linux' : fonts.stdout.trim() !== ''
}

/** Those that can't be had are done without. */
async function installDebianPackages(...names) {
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return
  console.log(`Installing ${names.join(', ')} …`)
  const options = {
    stdio: ['ignore', 'ignore', 'inherit'],
    env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
  }
  await succeeds('apt-get', ['update', '-qq'], options)
  await succeeds('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...names], options)
}
