// Everything that must hold, from types to the phone bundles. Ends with one line that counts it all.
import { spawn } from 'node:child_process'
import { mkdirSync, readFileSync, rmSync } from 'node:fs'
import { buildAssets, findChromium, installPackages, installVoice, run, setTestSettings } from './setup.mjs'

installPackages()
buildAssets()
setTestSettings()
process.env.CHROMIUM = findChromium()
installVoice()
process.env.EXPO_OFFLINE = '1'

const reports = '.cache/reports'
rmSync(reports, { recursive: true, force: true })
mkdirSync(reports, { recursive: true })

let passed = 0
let failed = 0

/**
 * Runs a command that counts as one check, or as many as the report that it writes tells. What it says is shown in one
 * piece at the end, since others run beside it.
 */
async function check(name, command, readReport) {
  const start = Date.now()
  const { status, output } = await runQuietly('npx', command)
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

function runQuietly(command, args) {
  const child = spawn(command, args, { stdio: ['ignore', 'pipe', 'pipe'] })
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
  await check('Browser tests', ['playwright', 'test'], () => {
    const { stats } = readJson('browser.json')
    return { passed: stats.expected + stats.flaky, failed: stats.unexpected }
  })
}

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

run('node', ['scripts/route-types.mjs'])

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

console.log(`\n${passed} passed, ${failed} failed`)
process.exit(failed ? 1 : 0)
