import type { Database, PreparedStatement } from '@sqlite.org/sqlite-wasm'
import { fileModifiedAt, readBytes } from '@/platform/files'
import { loadSqlite } from '@/platform/sqlite/load-sqlite'

type MapLibre = typeof import('maplibre-gl')

let loading: Promise<MapLibre> | undefined

/** The renderer, able to read the app's own files and the tiles in databases. A failed load is tried again. */
export function loadRenderer(): Promise<MapLibre> {
  loading ??= prepare().catch((error) => {
    loading = undefined
    throw error
  })
  return loading
}

async function prepare(): Promise<MapLibre> {
  const module = await import('maplibre-gl')
  const maplibre = (module as { default?: MapLibre }).default ?? module
  addStyles()
  maplibre.addProtocol('mbtiles', async ({ url }) => ({ data: await readTile(url) }))
  // the renderer knows protocols only by "://", which addresses of the app's files don't have
  maplibre.addProtocol('stored', async ({ url, type }) => {
    const bytes = await readBytes(url.slice('stored://'.length))
    if (type === 'json') return { data: JSON.parse(new TextDecoder().decode(bytes)) }
    return { data: bytes.buffer as ArrayBuffer }
  })
  return maplibre
}

export const fileAddress = (url: string) => (/^(documents|cache):\//.test(url) ? `stored://${url}` : url)

interface TileFile {
  db: Database
  tile: PreparedStatement
}

const open = new Map<string, Promise<TileFile>>()

/** The description of a tile database, or one of its tiles: "mbtiles://…/world.mbtiles?file=x/y/z.pbf". */
async function readTile(url: string): Promise<unknown> {
  const [, path, x, y, z, type] =
    /^mbtiles:\/\/([^?]+)(?:\?file=(\d+)\/(\d+)\/(\d+)\.(\w+))?$/.exec(url) ?? []
  if (!path) throw new Error(`${url}: no tile`)
  // a damaged file may be replaced by a sound one
  const version = `${path} ${fileModifiedAt(path)}`
  if (!open.has(version)) {
    const opening = openTiles(path)
    opening.catch(() => open.delete(version))
    open.set(version, opening)
  }
  const { db, tile } = await open.get(version)!
  if (!type) {
    const metadata = Object.fromEntries(db.selectArrays('SELECT name, value FROM metadata')) as Record<
      string,
      string
    >
    return {
      tilejson: '2.0.0',
      tiles: [`${url}?file={x}/{y}/{z}.pbf`],
      minzoom: Number(metadata.minzoom),
      maxzoom: Number(metadata.maxzoom),
      bounds: metadata.bounds!.split(',').map(Number),
      ...JSON.parse(metadata.json ?? '{}'),
    }
  }
  tile.bind([Number(z), Number(x), 2 ** Number(z) - 1 - Number(y)])
  const bytes = tile.step() ? (tile.get(0) as Uint8Array<ArrayBuffer>) : undefined
  tile.reset()
  if (!bytes) return new ArrayBuffer(0)
  if (type !== 'pbf') return bytes.slice().buffer
  return new Response(new Blob([bytes]).stream().pipeThrough(new DecompressionStream('gzip'))).arrayBuffer()
}

async function openTiles(path: string): Promise<TileFile> {
  const [{ oo1, capi, wasm }, bytes] = await Promise.all([loadSqlite(), readBytes(path)])
  const db = new oo1.DB(':memory:')
  const flags = capi.SQLITE_DESERIALIZE_FREEONCLOSE | capi.SQLITE_DESERIALIZE_READONLY
  const copy = wasm.allocFromTypedArray(bytes)
  db.checkRc(capi.sqlite3_deserialize(db.pointer!, 'main', copy, bytes.length, bytes.length, flags))
  const sql = 'SELECT tile_data FROM tiles WHERE zoom_level = ? AND tile_column = ? AND tile_row = ?'
  return { db, tile: db.prepare(sql) }
}

/** What the app needs of the renderer's style sheet. */
function addStyles() {
  const sheet = document.createElement('style')
  sheet.textContent = `
    .maplibregl-map { position: relative; overflow: hidden; }
    .maplibregl-canvas { position: absolute; top: 0; left: 0; outline-offset: -3px; }
    .maplibregl-canvas-container { width: 100%; height: 100%; touch-action: none; cursor: grab; user-select: none; }
    .maplibregl-canvas-container:active { cursor: grabbing; }
    .maplibregl-control-container { display: none; }`
  document.head.append(sheet)
}
