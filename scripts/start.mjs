import { spawn, spawnSync } from 'node:child_process'
import { createServer } from 'node:net'
import { networkInterfaces } from 'node:os'
import { buildAssets, installPackages, pointAtStandIn, run } from './setup.mjs'

const SERVER_PORT = 4180

await installPackages()
await buildAssets()

if (!process.env.EXPO_PUBLIC_API_URL) {
  // by an address that phones in the same network reach too
  const addresses = Object.values(networkInterfaces()).flat()
  const own = addresses.find(({ family, internal }) => family === 'IPv4' && !internal)?.address ?? 'localhost'
  const port = await freePort(SERVER_PORT)
  pointAtStandIn(`http://${own}:${port}`, '')
  const script = ['--import', 'tsx', 'tests/server/develop.ts', String(port)]
  const server = spawn(process.execPath, script, { stdio: 'inherit' })
  // it ends with us, and doesn't keep us
  server.unref()
  process.on('exit', () => server.kill())
}
if (!hasBrowser()) process.env.BROWSER ??= 'none'
// Without npx, which would keep a signal to itself. Port 0 is the first free one from 8081 on
const expo = ['node_modules/expo/bin/cli', 'start', '--web', '--port', '0']
await run('node', [...expo, ...process.argv.slice(2)])

/** Another clone of the project may be running, with accounts of its own. */
function freePort(port) {
  const probe = createServer()
  return new Promise((resolve) => {
    probe.once('error', () => resolve(freePort(port + 1)))
    probe.listen(port, () => probe.close(() => resolve(port)))
  })
}

/** Over SSH and in a container there is none to open, and Expo would end. */
function hasBrowser() {
  const { env, platform } = process
  if (platform !== 'linux' || env.WSL_DISTRO_NAME) return !env.SSH_CONNECTION
  return Boolean(env.DISPLAY || env.WAYLAND_DISPLAY) && !spawnSync('xdg-open', ['--version']).error
}
