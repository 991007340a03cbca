import type { IncomingHttpHeaders } from 'node:http'

export type Call = {
  /** What stands in the path where the route has `:name`, or `*`, which is called `rest`. */
  params: Record<string, string>
  query: URLSearchParams
  headers: IncomingHttpHeaders
  ip: string
  /** The body as it came, and as the JSON object that it may be. */
  bytes: Buffer
  body: Record<string, unknown>
}

/** `"POST /api/things/:id"` and what answers it: JSON for a 200, or a `Reply`. */
export type Routes = Record<string, (call: Call) => unknown>

/** An answer that isn't a plain 200 with JSON. May be thrown as well as returned. */
export class Reply {
  constructor(
    readonly status: number,
    readonly body: unknown = {},
    readonly headers: Record<string, string> = {},
  ) {}
}

/** The body of an answer that is sent event by event, as they come to the real server's mind. */
export class EventStream {
  constructor(readonly events: { event: string; data: unknown }[]) {}
}

export const refuse = (status: number, error: string): never => {
  throw new Reply(status, { error })
}

export function createRouter(routes: Routes) {
  const entries = Object.entries(routes).map(([route, handler]) => {
    const [method, path = ''] = route.split(' ')
    const pattern = path
      .replace(/[.]/g, '\\.')
      .replace(/:(\w+)/g, '(?<$1>[^/]+)')
      .replace('*', '(?<rest>.*)')
    return { method, pattern: new RegExp(`^${pattern}$`), handler }
  })
  return async (method: string, path: string, call: Omit<Call, 'params'>): Promise<Reply> => {
    for (const { pattern, handler, ...route } of entries) {
      const match = route.method === method && pattern.exec(path)
      if (!match) continue
      const params = Object.fromEntries(
        Object.entries(match.groups ?? {}).map(([name, value]) => [name, decodeURIComponent(value)]),
      )
      try {
        const result = await handler({ ...call, params })
        return result instanceof Reply ? result : new Reply(200, result)
      } catch (error) {
        if (error instanceof Reply) return error
        console.error(error)
        return new Reply(500, { error: 'The stand-in server has a fault of its own' })
      }
    }
    return new Reply(404, { error: `No route for ${method} ${path}` })
  }
}
