import type { ReactNode } from 'react'
import { StyleSheet, View, type ImageStyle } from 'react-native'
import type { LibraryPhoto } from '@/lib/topics/library'
import { photoLayers } from '@/lib/topics/photo-sizes'
import { usePhotoState, type PhotoState } from '@/lib/topics/photo-state'
import type { TopicLibraryName } from '@/lib/topics/topic-files'
import { focusCover } from '@/lib/topics/texts/people'
import { PhotoImage } from './PhotoImage'
import { photoSizeForBox } from './photo-size'
import { PhotoPending } from './PhotoPending'

/** Width to height. In a flatter box no cut could show a whole head: the photo stands in the middle of its own blur. */
const TOO_FLAT = 2.3
const FLATTEST = 2
const BLUR = 40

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
  const isFlat = width > TOO_FLAT * height
  const shown = isFlat ? FLATTEST * height : width
  return (
    <View style={{ width, height, overflow: 'hidden', alignItems: 'center' }}>
      {isFlat && layers[0] && (
        <PhotoImage uri={layers[0]} resizeMode="cover" blurRadius={BLUR} style={styles.around} />
      )}
      <View style={{ width: shown, height, overflow: 'hidden' }}>
        {layers.map((uri) => (
          <PhotoImage
            key={uri}
            uri={uri}
            resizeMode="cover"
            onError={() => state.onUnshown(uri)}
            style={[place(library, photo, shown, height), zoom !== 1 && { transform: [{ scale: zoom }] }]}
          />
        ))}
      </View>
      {layers.length === 0 && children}
    </View>
  )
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

const styles = StyleSheet.create({
  // beyond the edges, where the blur would fade
  around: { position: 'absolute', inset: -2 * BLUR },
})
