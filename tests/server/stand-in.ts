import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { createAccounts, type Accounts } from './accounts'
import { createFaults, faultyReply, sendBody, type Fault } from './faults'
import { createRouter, EventStream, type Routes } from './router'
import { routeModules } from './routes'

export type StandIn = {
  accounts: Accounts
  /** Data of a part of the server, plain JSON. It's kept in the server's file, if there is one. */
  keep<Data extends object>(name: string, initial: Data): Data
  mail(to: string, text: string): void
}

/** The routes of one part of the server. */
export type RouteModule = (server: StandIn) => Routes

type Options = {
  /** Where to keep accounts and the like from run to run. */
  file?: string
  /** Lets tests set faults and read mail over HTTP, under /stand-in/. */
  withSwitches?: boolean
  log?: (line: string) => void
}

/** Answers the app in place of the real server, in development and in tests only. */
export function createStandIn({ file, withSwitches = false, log = () => {} }: Options = {}) {
  const data: Record<string, object> = file && existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {}
  const mails: { to: string; text: string }[] = []
  const faults = createFaults()

  const keep = <Data extends object>(name: string, initial: Data) => (data[name] ??= initial) as Data
  const server: StandIn = {
    keep,
    accounts: createAccounts(keep('accounts', { next: 1, list: [] })),
    mail(to, text) {
      mails.push({ to, text })
      log(`Mail to ${to}: ${text}`)
    },
  }
  const switches: Routes = {
    'POST /stand-in/faults': ({ body }) => faults.add(body as Fault),
    'DELETE /stand-in/faults': () => faults.clear(),
    'GET /stand-in/mail': ({ query }) => mails.filter(({ to }) => to === query.get('to')),
    'POST /stand-in/expire': () => server.accounts.expireAccessTokens(),
  }
  const route = createRouter(
    Object.assign({}, withSwitches && switches, ...routeModules.map((routesOf) => routesOf(server))),
  )

  async function handle(request: IncomingMessage, response: ServerResponse) {
    const { pathname, searchParams } = new URL(request.url ?? '/', 'http://server')
    const chunks: Buffer[] = []
    for await (const chunk of request) chunks.push(chunk as Buffer)
    for (const [name, value] of Object.entries(CORS)) response.setHeader(name, value)
    if (request.method === 'OPTIONS') return void response.writeHead(204).end()

    const bytes = Buffer.concat(chunks)
    const fault = pathname.startsWith('/stand-in/')
      ? undefined
      : faults.take(request.headers.host ?? '', pathname)
    const reply = await faultyReply(fault, () =>
      route(request.method ?? 'GET', pathname, {
        query: searchParams,
        headers: request.headers,
        ip: request.socket.remoteAddress ?? '',
        bytes,
        body: parseObject(bytes),
      }),
    )
    if (file && request.method !== 'GET') save(file, data)
    log(`${request.method} ${pathname} ${reply.status}`)
    const type = reply.body instanceof EventStream ? 'text/event-stream' : 'application/json'
    response.writeHead(reply.status, { 'Content-Type': type, ...reply.headers })
    await sendBody(response, reply, fault)
  }

  return {
    faults,
    keep,
    accounts: server.accounts,
    /** Whether a request is for this server and not for a page beside it. */
    answers: (path = '') => /^\/(api|cdn|stand-in)\//.test(path),
    /** The last code of six digits that was mailed to an address. */
    codeFor: (email: string) => /\d{6}/.exec(mails.filter(({ to }) => to === email).at(-1)?.text ?? '')?.[0],
    listener: (request: IncomingMessage, response: ServerResponse) =>
      void handle(request, response).catch((error) => {
        console.error(error)
        response.destroy()
      }),
  }
}

const CORS = {
  'Access-Control-Allow-Origin': '*',
  'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE',
  'Access-Control-Allow-Headers': '*, Authorization, Content-Type, X-Device-Id',
  'Access-Control-Expose-Headers': '*',
  'Access-Control-Max-Age': '600',
}

function parseObject(bytes: Buffer): Record<string, unknown> {
  try {
    return Object(JSON.parse(bytes.toString())) as Record<string, unknown>
  } catch {
    return {}
  }
}

/** Whole or not at all, whenever the server is stopped. */
function save(file: string, data: object): void {
  writeFileSync(`${file}.new`, JSON.stringify(data))
  renameSync(`${file}.new`, file)
}
