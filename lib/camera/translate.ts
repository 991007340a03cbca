import { showConfirm } from '@/lib/alerts'
import { getSetting, setSetting } from '@/lib/database/connection'
import { SETTINGS } from '@/lib/database/setting-list'
import { devWarn } from '@/lib/dev-log'
import { GLYPH_BANDS_VERSION } from '@/lib/picture-text/glyph-bands'
import type { LineBands } from '@/lib/picture-text/records'
import { hasChinese } from '@/lib/picture-text/words'
import { NO_PHOTOS_LEFT, photoCost, photosOut } from '@/lib/scan/allowance'
import { autoAiEnabled, startScan, startScanFromRead } from '@/lib/scan/pipeline'
import { getScan, type Scan } from '@/lib/scan/store'
import { getCachedUsage } from '@/lib/translation/usage'
import { cameraSession, whileInUse, type FrozenPicture } from './session'

const NOTICE_SHOWN = 'camera_translate_notice'
const QUESTION = 'Translate this picture?'

/** The scan that was made last: the same picture needs no second one. */
let last: { uri: string; scanId: string } | null = null

/** Whether the user wants to go on, if that may use one of the day's photos. */
export async function mayTranslate(): Promise<boolean> {
  const { picture, lines, read } = cameraSession()
  if (knownScan(picture)) return true
  const mayUseAi = read !== 'done' || hasChinese({ lines })
  if (!mayUseAi || !autoAiEnabled()) return true
  const usage = getCachedUsage()
  if (photosOut(usage)) return showConfirm(QUESTION, NO_PHOTOS_LEFT, 'Translate')
  if (wasNoticeShown()) return true
  try {
    // Once is enough, also when the answer is no
    setSetting(NOTICE_SHOWN, '1')
  } catch (error) {
    devWarn('camera search: saving the translate notice failed', error)
  }
  return showConfirm(QUESTION, `AI translates each line. ${photoCost(usage)}`, 'Translate')
}

function wasNoticeShown(): boolean {
  try {
    return SETTINGS[NOTICE_SHOWN].parse(getSetting(NOTICE_SHOWN))
  } catch (error) {
    devWarn('camera search: reading the translate notice failed', error)
    return false
  }
}

const knownScan = (picture: FrozenPicture | null): Scan | null =>
  picture && last?.uri === picture.uri ? getScan(last.scanId) : null

/** The scan of the picture that is shown, with what was read and measured in it already. */
export async function scanOfPicture(bands: LineBands[] | undefined): Promise<string> {
  const { picture, lines, read, recents, recentId } = cameraSession()
  if (!picture) throw new Error('there is no picture')
  const known = knownScan(picture)
  if (known) return known.id
  const ocr = {
    w: picture.width,
    h: picture.height,
    lines,
    ...(bands?.length === lines.length && { bands, bandsVersion: GLYPH_BANDS_VERSION }),
  }
  const thumb = recents.find(({ id }) => id === recentId)?.thumbUri
  const scanId = await whileInUse(picture.uri, () =>
    read === 'done' ? startScanFromRead(picture, ocr, thumb) : startScan(picture.uri),
  )
  last = { uri: picture.uri, scanId }
  return scanId
}
