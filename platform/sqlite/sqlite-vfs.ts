import type { Sqlite3Static } from './sqlite-wasm'
import type { MemoryFile } from './memory-file'

const NAME = 'memory-file'

/** SQLite's clock counts in milliseconds from the beginning of the Julian calendar. */
const JULIAN_EPOCH = 210_866_760_000_000

/**
 * Lets SQLite keep its database in `file`, and gives the name of the file system to open it with. There is no
 * place for a rollback journal, so the connection has to set `journal_mode = MEMORY` before it writes.
 */
export function installVfs({ capi, wasm, vfs }: Sqlite3Static, file: MemoryFile): string {
  const ok = capi.SQLITE_OK

  /** An exception can't cross SQLite's own code; there it is a result. */
  const attempt = (work: () => void) => {
    try {
      work()
      return ok
    } catch {
      return capi.SQLITE_IOERR
    }
  }

  const io = new capi.sqlite3_io_methods()
  io.installMethods({
    xRead(_handle: number, target: number, length: number, offset: bigint) {
      const bytes = file.read(Number(offset), length)
      const heap = wasm.heap8u()
      heap.set(bytes, target)
      if (bytes.length === length) return ok
      heap.fill(0, target + bytes.length, target + length)
      return capi.SQLITE_IOERR_SHORT_READ
    },
    xWrite: (_handle: number, source: number, length: number, offset: bigint) =>
      attempt(() => file.write(Number(offset), wasm.heap8u().subarray(source, source + length))),
    xTruncate: (_handle: number, size: bigint) => attempt(() => file.resize(Number(size))),
    xFileSize(_handle: number, target: number) {
      wasm.poke64(target, file.size)
      return ok
    },
    // There is one connection, so locks keep nobody out. They tell when a transaction writes: at any other
    // time the file is in a committed state.
    xLock(_handle: number, level: number) {
      if (level >= capi.SQLITE_LOCK_RESERVED) file.beginTransaction()
      return ok
    },
    xUnlock(_handle: number, level: number) {
      if (level < capi.SQLITE_LOCK_RESERVED) file.endTransaction()
      return ok
    },
    xCheckReservedLock(_handle: number, target: number) {
      wasm.poke32(target, 0)
      return ok
    },
    xSync: () => ok,
    xClose: () => ok,
    xFileControl: () => capi.SQLITE_NOTFOUND,
    xSectorSize: () => 4096,
    xDeviceCharacteristics: () => 0,
  })

  const struct = new capi.sqlite3_vfs()
  struct.$iVersion = 2
  struct.$szOsFile = new capi.sqlite3_file().structInfo.sizeof
  struct.$mxPathname = 256
  struct.installMethods({
    xOpen(_vfs: number, _name: number, handle: number, flags: number, flagsOut: number) {
      if (!(flags & capi.SQLITE_OPEN_MAIN_DB)) return capi.SQLITE_CANTOPEN
      new capi.sqlite3_file(handle).$pMethods = io.pointer
      wasm.poke32(flagsOut, flags)
      return ok
    },
    xAccess(_vfs: number, _name: number, _flags: number, target: number) {
      wasm.poke32(target, 0)
      return ok
    },
    xDelete: () => ok,
    xFullPathname: (_vfs: number, name: number, length: number, target: number) =>
      wasm.cstrncpy(target, name, length) < length ? ok : capi.SQLITE_CANTOPEN,
    xCurrentTimeInt64(_vfs: number, target: number) {
      wasm.poke64(target, JULIAN_EPOCH + Date.now())
      return ok
    },
  })
  vfs.installVfs({ vfs: { struct, methods: {}, name: NAME } })
  return NAME
}
