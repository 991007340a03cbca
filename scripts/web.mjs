// The web build that browser tests open: `npm run web [folder]`
import { setTestSettings, run } from './setup.mjs'

setTestSettings()
run('npx', ['expo', 'export', '--platform', 'web', '--output-dir', process.argv[2] ?? 'dist/web'])
