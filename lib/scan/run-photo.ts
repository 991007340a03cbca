import { devLog, devWarn } from '@/lib/dev-log'
import { checkNetwork } from '@/lib/server/network'
import { apiUrl } from '@/lib/server/origins'
import { scanPhoto, type ScanReply } from './server/client'
import { scanExists } from './store'

/** The photo of one run of the AI, which all its calls share. */
export interface RunPhoto {
  /** A copy made for the run. */
  uri: string
  runId: string
  /** The server keeps no photos, so every call brings it along. */
  isInline: boolean
  /** Ends all calls of the run. */
  signal: AbortSignal
}

/** Hands the photo to the server, with a second try while there is a connection. */
export async function uploadPhoto(
  photo: Omit<RunPhoto, 'isInline'>,
  id: string,
): Promise<ScanReply<RunPhoto>> {
  let reply = await sendPhoto(photo)
  if (!reply.ok && reply.error === 'network' && (await checkNetwork()) !== 'offline' && scanExists(id)) {
    devLog(`scan ${id}: the photo didn't get through, trying again (${apiUrl()})`)
    reply = await sendPhoto(photo)
  }
  return reply
}

async function sendPhoto(photo: Omit<RunPhoto, 'isInline'>): Promise<ScanReply<RunPhoto>> {
  const reply = await scanPhoto(photo)
  if (reply.ok) return { ok: true, data: { ...photo, isInline: reply.data === 'inline' } }
  // A slow line, not a slow server
  return reply.error === 'timeout' ? { ok: false, error: 'network' } : reply
}

/** Makes a call that needs the photo, and once more when the server has lost it. */
export async function withPhoto<Data>(
  photo: RunPhoto,
  id: string,
  call: (uri: string | null) => Promise<ScanReply<Data>>,
): Promise<ScanReply<Data>> {
  const reply = await call(photo.isInline ? photo.uri : null)
  if (reply.ok || reply.error !== 'photo_missing') return reply
  devWarn(`scan ${id}: the server no longer had the photo, uploading it again`)
  const again = await sendPhoto(photo)
  return call(again.ok && !again.data.isInline ? null : photo.uri)
}
