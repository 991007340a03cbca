// Serves an exported web build and, beside it, the stand-in server: `tsx tests/server/app.ts FOLDER PORT`
import { createReadStream, existsSync, statSync } from 'node:fs'
import { createServer, type RequestListener } from 'node:http'
import { extname, join, normalize, resolve } from 'node:path'
import { createStandIn } from './stand-in'

const [folder = 'dist/web', port = '4173'] = process.argv.slice(2)
const root = resolve(folder)
const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.css': 'text/css',
  '.wasm': 'application/wasm',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.ico': 'image/x-icon',
}

/** Code under a name that changes with it. */
const isLastingCode = /[.-][0-9a-f]{32}\.(js|wasm)$/

function decodedPath(url = '/'): string | null {
  try {
    return decodeURIComponent(new URL(url, 'http://localhost').pathname)
  } catch {
    return null
  }
}

const servePage: RequestListener = (request, response) => {
  const path = decodedPath(request.url)
  if (path === null) return void response.writeHead(400).end()
  let file = join(root, normalize(path))
  // every address that is no file is a screen of the app
  if (!file.startsWith(root) || !existsSync(file) || statSync(file).isDirectory())
    file = join(root, 'index.html')
  response.setHeader('Content-Type', types[extname(file)] ?? 'application/octet-stream')
  // what the browser keeps it compiles once, not at each start
  response.setHeader('Cache-Control', isLastingCode.test(file) ? 'max-age=31536000, immutable' : 'no-store')
  createReadStream(file).pipe(response)
}

const standIn = createStandIn({ withSwitches: true })

createServer((request, response) =>
  standIn.answers(request.url) ? standIn.listener(request, response) : servePage(request, response),
).listen(Number(port), () => console.log(`http://localhost:${port}`))
