import { useFocusEffect } from 'expo-router'
import { useCallback, useEffect, useRef, useState } from 'react'
import { showMessage, useCameraSession } from '@/lib/camera/session'
import { mayTranslate, scanOfPicture } from '@/lib/camera/translate'
import { devWarn } from '@/lib/dev-log'
import { openScanFromCamera, useTabsNavigation } from '@/lib/navigation/cross-tab'
import type { LineBands } from '@/lib/picture-text/records'
import { getScan } from '@/lib/scan/store'
import { carryPhoto } from '@/screens/scan/viewer/photo-cache'

const TRANSLATE_RESTS_MS = 5000

/** Makes the picture a scan, and opens that in its tab. */
export function useTranslatePicture(bands: LineBands[] | undefined) {
  const tabs = useTabsNavigation()
  const { picture } = useCameraSession()
  const [isBusy, setBusy] = useState(false)
  const shown = useRef(picture)
  useEffect(() => {
    shown.current = picture
    return () => {
      shown.current = null
    }
  }, [picture])
  useFocusEffect(useCallback(() => () => setBusy(false), []))
  useEffect(() => {
    if (!isBusy) return
    const timer = setTimeout(() => setBusy(false), TRANSLATE_RESTS_MS)
    return () => clearTimeout(timer)
  }, [isBusy])

  const translate = async () => {
    if (!picture || isBusy) return
    if (!(await mayTranslate()) || shown.current !== picture) return
    setBusy(true)
    try {
      const id = await scanOfPicture(bands)
      if (shown.current !== picture) return
      const scan = getScan(id)
      if (scan?.width === picture.width && scan.height === picture.height)
        carryPhoto(picture.uri, scan.imagePath)
      openScanFromCamera(tabs, id)
    } catch (error) {
      devWarn('camera search: opening the scan failed', error)
      showMessage("Couldn't open it in Translate")
      setBusy(false)
    }
  }
  return { isBusy, translate: () => void translate() }
}
