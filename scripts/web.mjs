// The web build that browser tests open: `npm run web [folder]`
import { buildAssets, run, setTestSettings } from './setup.mjs'

await buildAssets()
setTestSettings()
await run('npx', ['expo', 'export', '--platform', 'web', '--output-dir', process.argv[2] ?? 'dist/web'])
