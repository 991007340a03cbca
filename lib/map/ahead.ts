import { useFocusEffect, useIsFocused } from 'expo-router'
import { useCallback, useEffect, useRef } from 'react'
import { Dimensions } from 'react-native'
import { lookNow } from './opening'
import { mapPackNow, useMapPackSoon } from './pack'
import { hasMapStill, makeStill } from './stills'

// The maps at the head of pages that may be opened next, drawn while the user rests.

let pageWidth = 0

/** Told by the pages of words how wide their photos are: the map among them is half as high. */
export function rememberPageWidth(width: number): void {
  if (width > 0) pageWidth = width
}

function drawAhead(entry: string, wanted: () => boolean): void {
  const pack = mapPackNow()
  if (!pack || !hasMapStill(entry)) return
  const width = pageWidth || Dimensions.get('window').width
  const size = { width: Math.round(width), height: Math.round(width / 2) }
  void makeStill(pack, { entry, ...lookNow(), ...size }, { priority: 'ahead', wanted })
}

/** For a screen that leads to these places: their maps are wanted as long as it is in front. */
export function useMapsAhead(entries: readonly string[]): void {
  const { status } = useMapPackSoon()
  const list = entries.join('|')
  useFocusEffect(
    useCallback(() => {
      if (status !== 'ready' || !list) return
      let isInFront = true
      for (const entry of list.split('|')) drawAhead(entry, () => isInFront)
      return () => {
        isInFront = false
      }
    }, [status, list]),
  )
}

/** For a long list of places: told which one somebody looks at, until what it gives back is called. */
export function useMapsOfLookedAt(): (entry: string) => () => void {
  const isFocused = useIsFocused()
  const isInFront = useRef(isFocused)
  useEffect(() => {
    isInFront.current = isFocused
  }, [isFocused])
  return useCallback((entry) => {
    let isInView = true
    drawAhead(entry, () => isInFront.current && isInView)
    return () => {
      isInView = false
    }
  }, [])
}
