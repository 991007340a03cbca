import { copyFileSync, existsSync, mkdirSync, mkdtempSync, readdirSync, rmSync, statSync } from 'node:fs'
import { readFile, rename, writeFile } from 'node:fs/promises'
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

export async function loadFiles(): Promise<void> {}
export const fileExists = (path: string): boolean => existsSync(path)
export const makeDirectory = (path: string): void => void mkdirSync(path, { recursive: true })
export const deleteDirectory = (path: string): void => rmSync(path, { recursive: true, force: true })

export function listDirectory(path: string): FileEntry[] {
  if (!existsSync(path)) return []
  return readdirSync(path).map((name) => {
    const uri = join(path, name)
    const stats = statSync(uri)
    return { name, uri, isDirectory: stats.isDirectory(), size: stats.isDirectory() ? 0 : stats.size }
  })
}

export const namesInDirectory = async (path: string): Promise<string[]> =>
  existsSync(path) ? readdirSync(path) : []
export const fileModifiedAt = (path: string): number | null => statSync(path).mtimeMs

export function sizeOf(path: string): number {
  const stats = statSync(path, { throwIfNoEntry: false })
  if (!stats?.isDirectory()) return stats?.size ?? 0
  return readdirSync(path).reduce((sum, name) => sum + sizeOf(join(path, name)), 0)
}

export const readText = (path: string): Promise<string> => readFile(path, 'utf8')
export const readBytes = async (path: string): Promise<Uint8Array> => new Uint8Array(await readFile(path))
export async function readStart(path: string, length: number): Promise<{ bytes: Uint8Array; size: number }> {
  const bytes = await readBytes(path)
  return { bytes: bytes.slice(0, length), size: bytes.length }
}
export const deleteFile = (path: string): void => rmSync(path)
export const writeText = (path: string, text: string): Promise<void> => writeFile(path, text)
export const writeBytes = (path: string, bytes: Uint8Array): Promise<void> => writeFile(path, bytes)
export const copyFile = async (from: string, to: string): Promise<void> => copyFileSync(from, to)
export const moveFile = (from: string, to: string): Promise<void> => rename(from, to)

export async function downloadFile(url: string, path: string): Promise<void> {
  const response = await fetch(url)
  if (!response.ok) throw new Error(`${url}: status ${response.status}`)
  await writeFile(path, new Uint8Array(await response.arrayBuffer()))
}
