// The server for `npm start`, for development only: `tsx tests/server/develop.ts PORT`
import { mkdirSync } from 'node:fs'
import { createServer } from 'node:http'
import { createStandIn } from './stand-in'

const [port = '4180'] = process.argv.slice(2)

mkdirSync('.cache', { recursive: true })
const log = (line: string) => /^Mail/.test(line) && console.log(line)
createServer(createStandIn({ file: '.cache/server.json', log }).listener).listen(Number(port))
