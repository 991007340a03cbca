// Everything that must hold, from types to the phone bundles. Ends with one line that counts it all.
import { spawn } from 'node:child_process'
import { mkdirSync, mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import {
  buildAssets,
  findChromium,
  installPackages,
  installVoice,
  run,
  setTestSettings,
  shell,
} from './setup.mjs'

await installPackages()
await buildAssets()
setTestSettings()
const chromium = await findChromium()
await installVoice()
Object.assign(process.env, { EXPO_OFFLINE: '1', TZ: 'UTC', LC_ALL: 'en_US.UTF-8' })
if (chromium) process.env.CHROMIUM = chromium

const reports = '.cache/reports'
rmSync(reports, { recursive: true, force: true })
mkdirSync(reports, { recursive: true })

/** What tests put into the temporary folder, also those that are stopped. Builds keep their caches there. */
const leftovers = mkdtempSync(join(tmpdir(), 'kavlo-test-'))
process.on('exit', () => rmSync(leftovers, { recursive: true, force: true }))
const testEnvironment = { ...process.env, TMPDIR: leftovers, TEMP: leftovers, TMP: leftovers }

let passed = 0
let failed = 0
/** What to know at the end, where it isn't overlooked. */
const notes = []

/**
 * Runs a command that counts as one check, or as many as the report that it writes tells. What it says is shown in one
 * piece at the end, since others run beside it.
 */
async function check(name, command, readReport) {
  const start = Date.now()
  const { status, output } = await runQuietly('npx', command, readReport ? testEnvironment : process.env)
  let counts = { passed: status === 0 ? 1 : 0, failed: status === 0 ? 0 : 1 }
  if (readReport) {
    try {
      counts = readReport()
    } catch {
      counts = { passed: 0, failed: 1 }
    }
    if (status !== 0 && counts.failed === 0) counts.failed = 1
  }
  passed += counts.passed
  failed += counts.failed
  const seconds = ((Date.now() - start) / 1000).toFixed(0)
  console.log(`\n— ${name}\n${output}${name}: ${counts.failed ? 'FAILED' : 'ok'} (${seconds} s)`)
  return counts.failed === 0
}

function runQuietly(command, args, env) {
  const child = spawn(command, args, { stdio: ['ignore', 'pipe', 'pipe'], shell, env })
  let output = ''
  for (const stream of [child.stdout, child.stderr]) {
    stream.setEncoding('utf8')
    stream.on('data', (text) => (output += text))
  }
  return new Promise((resolve) => child.on('close', (status) => resolve({ status, output })))
}

const readJson = (file) => JSON.parse(readFileSync(`${reports}/${file}`, 'utf8'))
const exportFor = (platform) => ['expo', 'export', '--platform', platform, '--output-dir', `dist/${platform}`]

async function checkBrowsers() {
  if (!(await check('Web build', exportFor('web')))) return
  if (!chromium) {
    failed++
    notes.push('Browser tests: Install Chromium or set CHROMIUM to its path')
    return
  }
  await check('Browser tests', ['playwright', 'test'], () => {
    const { stats, suites } = readJson('browser.json')
    for (const { file, line, title } of suites.flatMap(flakyTests))
      notes.push(`Needed a second try: tests/e2e/${file}:${line} ${title}`)
    return { passed: stats.expected + stats.flaky, failed: stats.unexpected }
  })
}

const flakyTests = ({ specs, suites = [] }) => [
  ...specs.filter(({ tests }) => tests.some(({ status }) => status === 'flaky')),
  ...suites.flatMap(flakyTests),
]

function checkPhones() {
  const command = ['jest', '--config=tests/phones/jest.config.js', '--verbose', '--json']
  return check('Phones', [...command, `--outputFile=${reports}/phones.json`], () => {
    const report = readJson('phones.json')
    return { passed: report.numPassedTests, failed: report.numFailedTests + report.numRuntimeErrorTestSuites }
  })
}

function checkUnits() {
  const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${reports}/unit.json`]
  return check('Unit tests', ['vitest', 'run', ...reporters], () => {
    const report = readJson('unit.json')
    return {
      passed: report.numPassedTests,
      failed: Math.max(report.numFailedTests, report.numFailedTestSuites),
    }
  })
}

await run('node', ['scripts/route-types.mjs'])

// What takes longest begins first
const waiting = [
  checkBrowsers,
  checkPhones,
  () => check('Lint', ['eslint', '.', '--max-warnings=0']),
  checkUnits,
  () => check('Android bundle', exportFor('android')),
  () => check('iOS bundle', exportFor('ios')),
  () => check('Types', ['tsc', '--noEmit']),
  () => check('Worklets', ['tsx', 'scripts/check-worklets.mjs']),
  () => check('Formatting', ['prettier', '--check', '--log-level=warn', '.']),
]
const runAll = async () => {
  while (waiting.length > 0) await waiting.shift()()
}
await Promise.all([runAll(), runAll(), runAll()])

console.log(['', ...notes, `${passed} passed, ${failed} failed`].join('\n'))
process.exit(failed ? 1 : 0)
