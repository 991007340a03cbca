import { deleteFile, fileExists, readStart } from '@/platform/files'
import { riffState } from '@/platform/whole-file'
import { getMeta, setMeta } from '@/lib/database/meta'
import { devLog, devWarn } from '@/lib/dev-log'
import { isPartFile } from '@/lib/downloads'
import { folderNamesAsync } from '@/lib/folders'
import { inSlices } from '@/lib/in-slices'
import { photoCacheDirs } from './photo-files'

// Photos of earlier versions may have been cut short on their way. Without the rest they show half a picture for ever,
// so they are looked for once and fetched anew.

const DONE = 'photo_repair_version'
const HEAD_BYTES = 12

export async function repairCutPhotos(): Promise<void> {
  if (getMeta(DONE) === '1') return
  const start = Date.now()
  const total = { checked: 0, deleted: 0, slices: 0, longest: 0 }

  const check = async (folder: string, name: string) => {
    const uri = `${folder}/${name}`
    const shown = uri.split('/').slice(-2).join('/')
    try {
      if (!fileExists(uri)) return
      total.checked++
      const { bytes, size } = await readStart(uri, HEAD_BYTES)
      const state = riffState(bytes, size)
      if (state === 'other') devWarn(`photo repair: ${shown} is not a RIFF file, left alone`)
      if (state !== 'cut') return
      deleteFile(uri)
      total.deleted++
    } catch (error) {
      devWarn(`photo repair: ${shown} failed`, error)
    }
  }
  for (const folder of photoCacheDirs()) {
    const names = (await folderNamesAsync(folder)).filter((name) => !isPartFile(name))
    const checks: Promise<void>[] = []
    const { slices, longest } = await inSlices(names, (name) => checks.push(check(folder, name)))
    await Promise.all(checks)
    total.slices += slices
    total.longest = Math.max(total.longest, longest)
  }
  setMeta(DONE, '1')
  devLog(
    `photo repair: ${total.checked} checked, ${total.deleted} cut ones deleted, ` +
      `${Date.now() - start} ms in ${total.slices} slices, longest ${total.longest} ms`,
  )
}
