import { useEffect, useRef, useState } from 'react'
import { devWarn } from '@/lib/dev-log'
import { collectBubbles } from '@/lib/map/bubble-pictures'
import type { BubblePicture } from '@/lib/map/bubbles'
import type { MapScheme } from '@/lib/map/look'
import { useTheme } from '@/lib/theme/theme'
import { loadDrawing } from '@/platform/drawing'

/** A renderer needs so long until it can draw a picture that it got. */
const TAKEN_IN_MS = 250

/** The pictures of the bubbles as they are made, and the names of those that can be drawn. */
export function useBubbleImages(pictures: BubblePicture[], scheme: MapScheme, enabled: boolean) {
  const { card, cardBorder } = useTheme()
  const [images, setImages] = useState<Record<string, string>>({})
  const [ready, setReady] = useState<string[]>([])
  const known = useRef(new Set<string>())

  useEffect(() => {
    if (!enabled || pictures.length === 0) return
    const run = new AbortController()
    const timers: ReturnType<typeof setTimeout>[] = []
    const showSoon = () => timers.push(setTimeout(() => setReady([...known.current]), TAKEN_IN_MS))
    // what an earlier run delivered last
    showSoon()
    collectBubbles(pictures, {
      scheme,
      isKnown: (name) => known.current.has(name),
      draw: async (thumbnail, down) => {
        await loadDrawing()
        const { drawBubble } = await import('./draw-bubble')
        return drawBubble(thumbnail, { ring: card, edge: cardBorder }, down)
      },
      deliver(made) {
        for (const name of Object.keys(made)) known.current.add(name)
        setImages((images) => ({ ...images, ...made }))
        showSoon()
      },
      signal: run.signal,
    }).catch((error) => devWarn('map bubbles: pictures failed', error))
    return () => {
      run.abort()
      timers.forEach(clearTimeout)
    }
  }, [pictures, scheme, enabled, card, cardBorder])

  return { images, ready }
}
