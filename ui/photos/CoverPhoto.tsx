import type { ReactNode } from 'react'
import { View, type ImageStyle } from 'react-native'
import type { LibraryPhoto } from '@/lib/topics/library'
import { photoLayers } from '@/lib/topics/photo-sizes'
import { usePhotoState, type PhotoState } from '@/lib/topics/photo-state'
import type { TopicLibraryName } from '@/lib/topics/topic-files'
import { focusCover } from '@/lib/topics/texts/people'
import { PhotoImage } from './PhotoImage'
import { photoSizeForBox } from './photo-size'
import { PhotoPending } from './PhotoPending'

/** Width to height. No cut for a flatter box could show a whole head: there the photo is mirrored at its sides. */
const TOO_FLAT = 2.3
const FLATTEST = 2
const BLUR = 16

type Box = {
  library: TopicLibraryName
  photo: LibraryPhoto
  width: number
  height: number
  /** Larger than its box, to cut off the edges. */
  zoom?: number
}

type Props = Box & {
  /** False while its row hasn't been looked at: only what the phone has is shown. */
  mayFetch?: boolean
  /** Shown until it is there, in place of a sign that it is loading. */
  instead?: ReactNode
}

/** A photo that fills its box with what matters in view. */
export function CoverPhoto({ mayFetch, instead, ...box }: Props) {
  const { library, photo, width, height, zoom = 1 } = box
  const state = usePhotoState(library, photo.file, photoSizeForBox(width * zoom, height * zoom), mayFetch)
  return (
    <CoverLayers {...box} state={state}>
      {instead ?? <PhotoPending status={state.status} compact />}
    </CoverLayers>
  )
}

/** What the phone has of a photo; the children stand for one of which it has nothing. */
export function CoverLayers({ state, children, ...box }: Box & { state: PhotoState; children: ReactNode }) {
  const { library, photo, width, height, zoom = 1 } = box
  const layers = photoLayers(state.uri, state.standIn)
  const shown = width > TOO_FLAT * height ? FLATTEST * height : width
  const cut = place(library, photo, shown, height)
  return (
    <View style={{ width, height, overflow: 'hidden' }}>
      {shown < width && layers[0] && <Sides uri={layers[0]} cut={cut} shown={shown} width={width} />}
      {layers.map((uri) => (
        <View
          key={uri}
          style={{
            position: 'absolute',
            left: (width - shown) / 2,
            width: shown,
            height,
            overflow: 'hidden',
          }}
        >
          <PhotoImage
            uri={uri}
            resizeMode="cover"
            onError={() => state.onUnshown(uri)}
            style={[cut, zoom !== 1 && { transform: [{ scale: zoom }] }]}
          />
        </View>
      ))}
      {layers.length === 0 && children}
    </View>
  )
}

/** Goes on at both sides of a photo as if there were more of it. */
function Sides({ uri, cut, shown, width }: { uri: string; cut: ImageStyle; shown: number; width: number }) {
  const stretch = Math.max(1, (width - shown) / 2 / shown)
  return [-1, 1].map((side) => (
    <View
      key={side}
      style={{
        position: 'absolute',
        left: width / 2 - shown / 2 + (side * shown * (1 + stretch)) / 2,
        width: shown,
        height: '100%',
        overflow: 'hidden',
        transform: [{ scaleX: -stretch }],
      }}
    >
      {/* the sharp one shows through at the edge, where browsers let the blur fade */}
      {[0, BLUR].map((blurRadius) => (
        <PhotoImage key={blurRadius} uri={uri} resizeMode="cover" blurRadius={blurRadius} style={cut} />
      ))}
    </View>
  ))
}

/** People keep their faces. Other photos are taken as 4:3, of which `band` says what part a wide box shows. */
function place(library: TopicLibraryName, photo: LibraryPhoto, width: number, height: number): ImageStyle {
  const cover = library === 'people' && focusCover(photo, width, height)
  if (cover) return { position: 'absolute', ...cover }
  const whole = width * 0.75
  if (photo.band === undefined || whole <= height)
    return { position: 'absolute', top: 0, left: 0, width, height }
  return { position: 'absolute', left: 0, top: -(whole - height) * photo.band, width, height: whole }
}
