// The web build that browser tests open: `npm run web [folder]`
import { buildAssets, installPackages, run, setTestSettings } from './setup.mjs'

await installPackages()
await buildAssets()
setTestSettings()
await run('npx', ['expo', 'export', '--platform', 'web', '--output-dir', process.argv[2] ?? 'dist/web'])
