/** What is saved at once; SQLite's own page size in the WebAssembly build. */
export const PAGE_SIZE = 8192

/** A transaction that changes more bytes than this is not listed edit by edit. */
const MAX_EDITED_BYTES = 256 * 1024

/** Equal bytes between two changes that are still listed as one edit. */
const MAX_GAP = 12

interface Edit {
  offset: number
  bytes: Uint8Array
}

/** What a finished transaction did to the file. */
export interface Commit {
  size: number
  /** Nothing when it changed too much to list. */
  edits: Edit[] | undefined
}

/** The database file, in memory, with an account of what changed in it. */
export class MemoryFile {
  /** The pages that have changed since somebody last cleared this set. */
  readonly changedPages = new Set<number>()
  onCommit: (commit: Commit) => void = () => {}

  size: number
  private content: Uint8Array<ArrayBuffer>
  private transaction: { size: number; edits: Edit[] | undefined; editedBytes: number } | undefined

  constructor(content = new Uint8Array()) {
    this.content = content
    this.size = content.length
  }

  get inTransaction(): boolean {
    return this.transaction !== undefined
  }

  get pageCount(): number {
    return Math.ceil(this.size / PAGE_SIZE)
  }

  /** The bytes from `offset` on, fewer than `length` at the file's end. Valid until the next change. */
  read(offset: number, length: number): Uint8Array<ArrayBuffer> {
    return this.content.subarray(offset, Math.min(offset + length, this.size))
  }

  write(offset: number, bytes: Uint8Array): void {
    const end = offset + bytes.length
    if (end > this.size) this.resize(end)
    this.noteEdits(offset, bytes)
    this.content.set(bytes, offset)
    this.markChanged(offset, end)
  }

  resize(size: number): void {
    if (size > this.content.length) {
      const larger = new Uint8Array(Math.max(size, Math.ceil(this.content.length * 1.25)))
      larger.set(this.content.subarray(0, this.size))
      this.content = larger
    }
    if (size < this.size) {
      this.content.fill(0, size, this.size)
      if (this.transaction) this.transaction.edits = undefined
    }
    this.markChanged(Math.min(size, this.size), Math.max(size, this.size))
    this.size = size
  }

  beginTransaction(): void {
    this.transaction ??= { size: this.size, edits: [], editedBytes: 0 }
  }

  endTransaction(): void {
    const ended = this.transaction
    this.transaction = undefined
    if (!ended) return
    const { edits } = ended
    if (!edits || edits.length > 0 || ended.size !== this.size) this.onCommit({ size: this.size, edits })
  }

  private markChanged(start: number, end: number): void {
    for (let page = Math.floor(start / PAGE_SIZE); page * PAGE_SIZE < end; page++) this.changedPages.add(page)
  }

  /** Lists the bytes that a write is about to change: mostly a few in a page of thousands. */
  private noteEdits(offset: number, bytes: Uint8Array): void {
    const { transaction, content } = this
    if (!transaction?.edits) return
    for (let i = 0; i < bytes.length; i++) {
      if (bytes[i] === content[offset + i]) continue
      let end = i + 1
      for (let j = end; j < bytes.length && j - end < MAX_GAP; j++) {
        if (bytes[j] !== content[offset + j]) end = j + 1
      }
      transaction.edits.push({ offset: offset + i, bytes: bytes.slice(i, end) })
      transaction.editedBytes += end - i
      i = end
    }
    if (transaction.editedBytes > MAX_EDITED_BYTES) transaction.edits = undefined
  }
}
