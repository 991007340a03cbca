import { useNavigation } from 'expo-router'
import { useRef, useState } from 'react'
import { pushOnce } from '@/lib/navigation/push-once'
import { showAlert, showConfirm } from '@/lib/alerts'
import { warmUpDeviceOcr } from '@/lib/camera/device-ocr'
import { discardPickerCopy } from '@/lib/camera/temp-pictures'
import { devWarn } from '@/lib/dev-log'
import { startScan } from '@/lib/scan/pipeline'
import { needsFreeScreen, pickPhoto, requestCamera, type PhotoSource } from '@/platform/photo-picker'
import { ScanSourceSheet } from './ScanSourceSheet'
import { loadViewer } from './use-viewer'

/** The sheet slides out before the phone's own window opens. */
const SHEET_CLOSES_MS = 250
const DIALOG_CLOSES_MS = 300

const pause = async (ms: number) => {
  if (needsFreeScreen) await new Promise((resolve) => setTimeout(resolve, ms))
}

/** Lets the user take or choose a photo, which becomes a scan with a page of its own. */
export function useScanSource() {
  const navigation = useNavigation()
  const [isOpen, setOpen] = useState(false)
  const [isPreparing, setPreparing] = useState(false)
  // Two quick taps on a source open one picker
  const isPicking = useRef(false)

  const choose = async (source: PhotoSource) => {
    if (isPicking.current) return
    isPicking.current = true
    setOpen(false)
    await pause(SHEET_CLOSES_MS)
    const photo = await pick(source)
    isPicking.current = false
    if (!photo) return
    setPreparing(true)
    try {
      const id = await startScan(photo)
      // Who has gone on to something else finds it in the list
      if (navigation.isFocused()) pushOnce(`/scan/${id}`)
    } catch (error) {
      devWarn('scan: reading the picked photo failed', error)
      showAlert("Couldn't read this photo", 'Try again, or choose a different photo.')
    }
    setPreparing(false)
    discardPickerCopy(photo)
  }

  return {
    open() {
      warmUpDeviceOcr()
      void loadViewer()
      setOpen(true)
    },
    /** The photo is being stored. */
    isPreparing,
    sheet: (
      <ScanSourceSheet
        visible={isOpen}
        onClose={() => setOpen(false)}
        onChoose={(source) => void choose(source)}
      />
    ),
  }
}

/** The device has no camera that an app could open. */
const NO_CAMERA = ['ERR_CAMERA_UNAVAILABLE_ON_SIMULATOR', 'ERR_MISSING_ACTIVITY_TO_HANDLE_INTENT']

async function pick(source: PhotoSource): Promise<string | null> {
  try {
    if (source === 'camera' && !(await requestCamera())) {
      showAlert(
        'Camera access needed',
        'Allow kavlo to use the camera in your phone settings to scan text. You can still choose a photo from your gallery.',
      )
      return null
    }
    return await pickPhoto(source)
  } catch (error) {
    const code = String((error as { code?: unknown } | null)?.code ?? '')
    devWarn(`scan: opening the ${source} failed: ${code}`, error)
    if (source === 'library') {
      showAlert("Couldn't open your photos", 'Try again.')
      return null
    }
    const [title, message] = NO_CAMERA.includes(code)
      ? [
          "Camera isn't available",
          "This device can't open the camera. You can choose a photo or screenshot instead.",
        ]
      : ["Couldn't open the camera", 'Try again, or choose a photo instead.']
    if (!(await showConfirm(title, message, 'Choose a photo'))) return null
    await pause(DIALOG_CLOSES_MS)
    return pick('library')
  }
}
