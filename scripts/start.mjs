import { spawn } from 'node:child_process'
import { networkInterfaces } from 'node:os'
import { buildAssets, installPackages, pointAtStandIn, run } from './setup.mjs'

const SERVER_PORT = 4180

installPackages()
buildAssets()

let server
if (!process.env.EXPO_PUBLIC_API_URL) {
  // by an address that phones in the same network reach too
  const addresses = Object.values(networkInterfaces()).flat()
  const own = addresses.find(({ family, internal }) => family === 'IPv4' && !internal)?.address ?? 'localhost'
  pointAtStandIn(`http://${own}:${SERVER_PORT}`, '')
  const script = ['--import', 'tsx', 'tests/server/develop.ts', String(SERVER_PORT)]
  server = spawn(process.execPath, script, { stdio: 'inherit' })
}
try {
  run('npx', ['expo', 'start', '--web', ...process.argv.slice(2)])
} finally {
  server?.kill()
}
