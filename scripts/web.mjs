// The web build that browser tests open: `npm run web [folder]`
import { pointAtStandIn, run } from './setup.mjs'

pointAtStandIn()
run('npx', ['expo', 'export', '--platform', 'web', '--output-dir', process.argv[2] ?? 'dist/web'])
