import { useIsFocused } from 'expo-router'
import { useEffect, useMemo, useRef, useState } from 'react'
import { View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useMapOpeningPicture } from '@/lib/map/opening'
import { useMapPackSoon } from '@/lib/map/pack'
import { useMapNames } from '@/lib/map/preferences'
import { cachedStill, makeStill, stillName, type MapStillRequest } from '@/lib/map/stills'
import { useTheme } from '@/lib/theme/theme'
import { canMakePictures } from '@/platform/map-still'
import { afterTwoFrames } from '@/ui/after-two-frames'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { PhotoImage } from '@/ui/photos/PhotoImage'
import { MapLoading } from './MapLoading'

const FADING = { transitionProperty: 'opacity', transitionDuration: 150 } as const

type Props = {
  /** The word of the place; without one the picture shows the world. */
  entry?: string
  width: number
  height: number
  /** Without names. */
  bare?: boolean
  /** Shows that a tap opens the map. */
  cue?: boolean
}

/** A small picture of the map, made when it is first wanted. */
export function MapStill({ entry, width, height, bare, cue }: Props) {
  const styles = useStyles()
  const palette = useTheme()
  const { scheme } = palette
  const names = useMapNames()
  const request = useMemo(
    () => ({ entry, scheme, names, bare, width: Math.round(width), height: Math.round(height) }),
    [entry, scheme, names, bare, width, height],
  )
  const { uri, isNew, isLoading } = useStill(request, cue ? 'open' : 'now')
  useMapOpeningPicture(cue ? request : null)
  return (
    <View style={[styles.box, { width, height }]}>
      <MapLoading on={isLoading} />
      {uri && <Picture key={uri} uri={uri} isNew={isNew} width={width} height={height} />}
      {cue && (
        <View style={styles.cue}>
          <Icon name="expand-outline" size={15} color={palette.text} />
        </View>
      )}
    </View>
  )
}

type PictureProps = { uri: string; isNew: boolean; width: number; height: number }

/** One that was made just now fades in, and doesn't again when its page comes back into view. */
function Picture({ uri, isNew, width, height }: PictureProps) {
  const [isShown, setShown] = useState(!isNew)
  return (
    <Animated.View style={[{ opacity: isShown ? 1 : 0 }, FADING]}>
      <PhotoImage uri={uri} resizeMode="cover" onLoad={() => setShown(true)} style={{ width, height }} />
    </Animated.View>
  )
}

function useStill(request: MapStillRequest, priority: 'open' | 'now') {
  const key = stillName(request)
  const state = useMapPackSoon()
  const { status } = state
  const pack = status === 'ready' ? state.pack : null
  const isFocused = useIsFocused()
  const inFront = useRef(isFocused)
  useEffect(() => {
    inFront.current = isFocused
  }, [isFocused])
  const [made, setMade] = useState<{ key: string; uri: string | null }>()
  const found = useMemo(() => (status === 'loading' ? null : cachedStill(request)), [request, status])

  useEffect(() => {
    if (found || !pack || !canMakePictures()) return
    let isCurrent = true
    const cancel = afterTwoFrames(async () => {
      const want = { priority, wanted: () => isCurrent, inFront: () => inFront.current }
      const uri = await makeStill(pack, request, want)
      if (isCurrent) setMade({ key: stillName(request), uri })
    })
    return () => {
      isCurrent = false
      cancel()
    }
  }, [found, pack, request, priority])

  const answer = made?.key === key ? made : undefined
  const uri = found ?? answer?.uri
  const isLoading = canMakePictures() && !uri && !answer && (status === 'loading' || status === 'ready')
  return { uri, isNew: !found, isLoading }
}

const useStyles = makeStyles((palette) => ({
  box: { overflow: 'hidden', backgroundColor: palette.cardBorder },
  cue: {
    position: 'absolute',
    top: 8,
    right: 8,
    width: 28,
    height: 28,
    borderRadius: 14,
    alignItems: 'center',
    justifyContent: 'center',
    opacity: 0.92,
    backgroundColor: palette.card,
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.2)',
  },
}))
