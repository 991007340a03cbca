// Everything that must hold, from types to the phone bundles. Ends with one line that counts it all.
import { spawnSync } from 'node:child_process'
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

/** Runs a command that counts as one check, or as many as the report that it writes tells. */
function check(name, command, readReport) {
  console.log(`\n— ${name}`)
  const start = Date.now()
  const { status } = spawnSync('npx', command, { stdio: 'inherit' })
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
  console.log(`${name}: ${counts.failed ? 'FAILED' : 'ok'} (${((Date.now() - start) / 1000).toFixed(0)} s)`)
  return counts.failed === 0
}

const readJson = (file) => JSON.parse(readFileSync(`${reports}/${file}`, 'utf8'))
const exportFor = (platform) => ['expo', 'export', '--platform', platform, '--output-dir', `dist/${platform}`]

run('node', ['scripts/route-types.mjs'])
check('Types', ['tsc', '--noEmit'])
check('Lint', ['eslint', '.', '--max-warnings=0'])
check('Formatting', ['prettier', '--check', '--log-level=warn', '.'])
check(
  'Unit tests',
  ['vitest', 'run', '--reporter=default', '--reporter=json', `--outputFile.json=${reports}/unit.json`],
  () => {
    const report = readJson('unit.json')
    return { passed: report.numPassedTests, failed: report.numFailedTests + report.numFailedTestSuites }
  },
)
check(
  'Phones',
  [
    'jest',
    '--config=tests/phones/jest.config.js',
    '--verbose',
    '--json',
    `--outputFile=${reports}/phones.json`,
  ],
  () => {
    const report = readJson('phones.json')
    return { passed: report.numPassedTests, failed: report.numFailedTests + report.numRuntimeErrorTestSuites }
  },
)
if (check('Web build', exportFor('web'))) {
  check('Browser tests', ['playwright', 'test'], () => {
    const { stats } = readJson('browser.json')
    return { passed: stats.expected + stats.flaky, failed: stats.unexpected }
  })
}
check('Android bundle', exportFor('android'))
check('iOS bundle', exportFor('ios'))

console.log(`\n${passed} passed, ${failed} failed`)
process.exit(failed ? 1 : 0)
