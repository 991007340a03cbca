import { useMemo } from 'react'
import { lineDictionary } from '@/lib/picture-text/line-dictionary'
import { displayLines, offlineWords } from '@/lib/picture-text/words'
import { dishName } from '@/lib/scan/dish-order'
import { photoText, type PhotoText } from '@/lib/scan/held-text'
import type { Scan } from '@/lib/scan/store'

const UNREAD = { w: 0, h: 0, lines: [] }

/** What is read on a photo, with what the AI has made of it so far. */
export function usePhotoText({ ocr, ai }: Scan): PhotoText {
  const reading = ocr ?? UNREAD
  const dictionary = useMemo(() => ({ ...lineDictionary(reading.lines), dish: dishName }), [reading])
  const offline = useMemo(() => offlineWords(reading, dictionary), [reading, dictionary])
  return useMemo(
    () => photoText(displayLines(reading, offline, ai, true, dictionary), ai),
    [reading, offline, ai, dictionary],
  )
}
