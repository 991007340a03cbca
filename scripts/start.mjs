import { buildAssets, installPackages, run } from './setup.mjs'

installPackages()
buildAssets()
run('npx', ['expo', 'start', '--web', ...process.argv.slice(2)])
