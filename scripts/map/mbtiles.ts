import sqlite3InitModule from '@sqlite.org/sqlite-wasm'

export interface Tile {
  z: number
  x: number
  y: number
  data: Buffer
}

/** Tiles as small as this often come again: open sea. */
const OFTEN_THE_SAME = 2000

const sqlite = (sqlite3InitModule as unknown as (options: object) => ReturnType<typeof sqlite3InitModule>)({
  print() {},
  printErr() {},
})

/** A tile database. The same tiles give the same bytes: their hash tells the app whether the map has changed. */
export async function mbtiles(metadata: Record<string, string | number>, tiles: Tile[]): Promise<Uint8Array> {
  const { oo1, capi } = await sqlite
  const db = new oo1.DB(':memory:')
  db.exec(`
    PRAGMA page_size = 4096;
    CREATE TABLE metadata (name TEXT, value TEXT);
    CREATE TABLE images (tile_id INTEGER PRIMARY KEY, tile_data BLOB);
    CREATE TABLE map (
      zoom_level INTEGER, tile_column INTEGER, tile_row INTEGER, tile_id INTEGER,
      PRIMARY KEY (zoom_level, tile_column, tile_row)
    ) WITHOUT ROWID;
    CREATE VIEW tiles AS
      SELECT zoom_level, tile_column, tile_row, tile_data FROM map JOIN images USING (tile_id);
    BEGIN`)
  const bounds = '-180,-85.0511,180,85.0511'
  for (const [name, value] of Object.entries({ ...metadata, minzoom: 0, bounds }))
    db.exec({ sql: 'INSERT INTO metadata VALUES (?, ?)', bind: [name, String(value)] })

  const addImage = db.prepare('INSERT INTO images VALUES (?, ?)')
  const addTile = db.prepare('INSERT INTO map VALUES (?, ?, ?, ?)')
  const known = new Map<string, number>()
  let count = 0
  for (const { z, x, y, data } of [...tiles].sort((a, b) => a.z - b.z || a.x - b.x || a.y - b.y)) {
    const text = data.length < OFTEN_THE_SAME ? data.toString('latin1') : undefined
    let id = text === undefined ? undefined : known.get(text)
    if (!id) {
      id = ++count
      if (text !== undefined) known.set(text, id)
      addImage.bind([id, new Uint8Array(data)]).stepReset()
    }
    addTile.bind([z, x, 2 ** z - 1 - y, id]).stepReset()
  }
  addImage.finalize()
  addTile.finalize()
  db.exec('COMMIT; VACUUM')
  const bytes = capi.sqlite3_js_db_export(db)
  db.close()
  return bytes
}
