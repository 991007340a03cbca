import { FontHinting, loadData, Skia, type SkFont } from '@shopify/react-native-skia'
import { useEffect, useState } from 'react'
import { devWarn } from '@/lib/dev-log'

/** Letters are drawn at this size and scaled. */
export const FONT_SIZE = 100
const RETRY_MS = 5000

/** Read once: later photos have their texts at once. */
let kept: SkFont | null = null

async function loadFont(): Promise<SkFont> {
  const source = require('@expo-google-fonts/noto-sans/600SemiBold/NotoSans_600SemiBold.ttf')
  const typeface = await loadData(source, (data) => Skia.Typeface.MakeFreeTypeFaceFromData(data))
  if (!typeface) throw new Error('it is no font')
  const font = Skia.Font(typeface, FONT_SIZE)
  // Otherwise small letters jump to the nearest whole pixel
  font.setSubpixel(true)
  font.setHinting(FontHinting.None)
  return font
}

export function useLabelFont(): SkFont | null {
  const [font, setFont] = useState(kept)
  useEffect(() => {
    if (kept) return
    let retry: ReturnType<typeof setTimeout>
    let isShown = true
    const load = () =>
      loadFont().then(
        (loaded) => {
          kept = loaded
          if (isShown) setFont(loaded)
        },
        (error) => {
          devWarn('scan: the font of the labels could not be loaded', error)
          if (isShown) retry = setTimeout(load, RETRY_MS)
        },
      )
    void load()
    return () => {
      isShown = false
      clearTimeout(retry)
    }
  }, [])
  return font
}
