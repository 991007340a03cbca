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

type Props = {
  library: TopicLibraryName
  photo: LibraryPhoto
  width: number
  height: number
  /** Larger than its box, to cut off the edges. */
  zoom?: number
  /** In large boxes, which have room for words. */
  full?: boolean
  round?: boolean
  /** False while its row hasn't been looked at: only what the phone has is shown. */
  mayFetch?: boolean
  /** Shown until it is there, in place of a sign that it is loading. */
  instead?: ReactNode
}

/** A photo that fills its box with what matters in view. */
export function CoverPhoto({ library, photo, width, height, zoom = 1, full = false, ...props }: Props) {
  const { round = false, mayFetch, instead } = props
  const state = usePhotoState(library, photo.file, photoSizeForBox(width * zoom, height * zoom), mayFetch)
  const layers = photoLayers(state.uri, state.standIn)
  return (
    <View style={{ width, height, overflow: 'hidden', borderRadius: round ? width / 2 : 0 }}>
      {layers.map((uri) => (
        <PhotoImage
          key={uri}
          uri={uri}
          resizeMode="cover"
          style={[place(library, photo, width, height), zoom !== 1 && { transform: [{ scale: zoom }] }]}
        />
      ))}
      {layers.length === 0 && (instead ?? <Pending state={state} full={full} />)}
    </View>
  )
}

const Pending = ({ state, full }: { state: PhotoState; full: boolean }) => (
  <PhotoPending status={state.status} compact={!full} onRetry={full ? state.retry : undefined} />
)

/** People keep their faces. Other photos are taken as 4:3, of which `band` says what part a wide box shows. */
function place(library: TopicLibraryName, photo: LibraryPhoto, width: number, height: number): ImageStyle {
  const cover = library === 'people' && focusCover(photo, width, height)
  if (cover) return { position: 'absolute', ...cover }
  const whole = width * 0.75
  if (photo.band === undefined || whole <= height)
    return { position: 'absolute', top: 0, left: 0, width, height }
  return { position: 'absolute', left: 0, top: -(whole - height) * photo.band, width, height: whole }
}
