import { getAppVersion } from '@/lib/app-version'
import { devWarn } from '@/lib/dev-log'
import { readDevice, type Device } from '@/platform/device'
import { getDeviceId } from './device-id'
import { apiUrl, hasServer } from './origins'
import { send } from './request'

const TIMEOUT_MS = 10_000

/** Tells the server which phones the app runs on. */
export async function registerDevice(): Promise<void> {
  if (!hasServer()) return
  try {
    const device = readDevice()
    const body = JSON.stringify({
      deviceId: getDeviceId(),
      platform: device.platform,
      appVersion: getAppVersion(),
      osVersion: device.osVersion,
      deviceModel: modelName(device),
    })
    const headers = { 'Content-Type': 'application/json' }
    const answer = await send(
      `${apiUrl()}/api/devices/register`,
      { method: 'POST', headers, body },
      TIMEOUT_MS,
    )
    if (!answer.ok) devWarn(`Device register: ${answer.status}`)
  } catch (error) {
    devWarn('Device register failed', error)
  }
}

/** With the maker's name in front, unless the model's begins with it: "Acme Five". */
export function modelName({ model, brand }: Pick<Device, 'model' | 'brand'>): string | undefined {
  const name = model?.replace(/_/g, ' ')
  if (!name || !brand || name.toLowerCase().startsWith(brand.toLowerCase())) return name || undefined
  return `${brand[0]!.toUpperCase()}${brand.slice(1)} ${name}`
}
