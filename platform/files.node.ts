import { mkdirSync, mkdtempSync, readdirSync, rmSync, statSync } from 'node:fs'
import { readFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { FileEntry } from './files'

export type { FileEntry }

let root: string | undefined

function directory(name: string): string {
  if (!root) {
    const created = (root = mkdtempSync(join(tmpdir(), 'kavlo-')))
    process.once('exit', () => rmSync(created, { recursive: true, force: true }))
  }
  const path = join(root, name)
  mkdirSync(path, { recursive: true })
  return path
}

export const documentsDirectory = (): string => directory('documents')
export const cacheDirectory = (): string => directory('cache')

export function listDirectory(path: string): FileEntry[] {
  return readdirSync(path).map((name) => {
    const uri = join(path, name)
    const stats = statSync(uri)
    return { name, uri, isDirectory: stats.isDirectory(), size: stats.isDirectory() ? 0 : stats.size }
  })
}

export const readText = (path: string): Promise<string> => readFile(path, 'utf8')
export const readBytes = async (path: string): Promise<Uint8Array> => new Uint8Array(await readFile(path))
export const deleteFile = (path: string): void => rmSync(path)
