import type { Commit, MemoryFile } from './memory-file'

const PREFIX = 'kavlo.db after '

/** Browsers give localStorage about five million characters. */
const MAX_LENGTH = 1_000_000

/**
 * Small commits, written down at once in the browser's synchronous storage until the file with them is saved.
 * Each is filed under the state of the file that it follows, so that only an unbroken row of commits, starting
 * at the saved state, can ever be done again.
 */
export class Journal {
  private entries: { key: string; length: number }[] = []
  private length = 0

  constructor(private readonly storage: Storage) {}

  get entryCount(): number {
    return this.entries.length
  }

  add(state: string, nextState: string, { size, edits }: Commit): void {
    if (!edits || this.length > MAX_LENGTH) return
    const key = PREFIX + state
    const text = JSON.stringify([
      nextState,
      size,
      edits.map(({ offset, bytes }) => [offset, toBase64(bytes)]),
    ])
    try {
      this.storage.setItem(key, text)
    } catch {
      return // no room: the commit is safe a moment later, when the file is saved
    }
    this.entries.push({ key, length: text.length })
    this.length += text.length
  }

  removeFirst(count: number): void {
    for (const { key, length } of this.entries.splice(0, count)) {
      this.storage.removeItem(key)
      this.length -= length
    }
  }

  /** Does again to the file what was committed after `state`; returns the state that this leads to. */
  replay(file: MemoryFile, state: string): string {
    for (;;) {
      const key = PREFIX + state
      const text = this.storage.getItem(key)
      if (text === null) break
      const [nextState, size, edits] = JSON.parse(text) as [string, number, [number, string][]]
      for (const [offset, bytes] of edits) file.write(offset, fromBase64(bytes))
      file.resize(size)
      state = nextState
      this.entries.push({ key, length: text.length })
      this.length += text.length
    }
    this.removeStrays()
    return state
  }

  private removeStrays(): void {
    const kept = new Set(this.entries.map(({ key }) => key))
    const keys = Array.from({ length: this.storage.length }, (_, i) => this.storage.key(i) ?? '')
    for (const key of keys) if (key.startsWith(PREFIX) && !kept.has(key)) this.storage.removeItem(key)
  }
}

const toBase64 = (bytes: Uint8Array): string => btoa(String.fromCharCode(...bytes))
const fromBase64 = (text: string): Uint8Array => Uint8Array.from(atob(text), (char) => char.charCodeAt(0))
