import { useEffect, useRef, useState } from 'react'
import { Pressable, ScrollView, Text, View } from 'react-native'
import { openPlaceMap, type MapOpenSource } from '@/lib/map/opening'
import { mapOfPhoto } from '@/lib/map/place-photos'
import type { LibraryPhoto } from '@/lib/topics/library'
import { usePhotoState } from '@/lib/topics/photo-state'
import type { TopicLibraryName } from '@/lib/topics/topic-files'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { MapStill } from '@/ui/map/MapStill'
import { CoverLayers } from './CoverPhoto'
import { CreditSheet } from './CreditSheet'
import { photoSizeForBox } from './photo-size'
import { PhotoPending } from './PhotoPending'
import { PhotoViewer } from './PhotoViewer'
import { usePages } from './use-pages'

type Props = {
  library: TopicLibraryName
  photos: readonly LibraryPhoto[]
  width: number
  height: number
  /** On cards a tap on the credit opens the photo like any other, and there are no captions. */
  place?: 'page' | 'card' | 'panel'
  /** Stands over the photos. */
  label?: string
  /** Opens the map of a place, which can stand among its photos. */
  onMap?: (place: string, source: MapOpenSource) => void
}

/** Photos to page through; a tap shows one of them whole. */
export function PhotoStrip({ library, photos, width, height, place = 'page', label, ...on }: Props) {
  const { onMap = openPlaceMap } = on
  const styles = useStyles()
  const { scroller, page, setPage, onScroll } = usePages(width, photos.length)
  const [opened, setOpened] = useState<number | null>(null)
  const [credited, setCredited] = useState<LibraryPhoto | null>(null)
  const text = label ?? (place === 'page' ? photos[page]?.caption : undefined)
  const [returned, setReturned] = useState<{ index: number }>()
  // The viewer gives the focus back to the photo that opened it, to which browsers scroll: so this comes after
  useEffect(() => {
    if (returned) setPage(returned.index)
  }, [returned, setPage])
  const close = (index: number) => {
    setOpened(null)
    setReturned({ index })
  }
  return (
    <View style={{ width, height }}>
      <ScrollView
        ref={scroller}
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={50}
        onScroll={onScroll}
      >
        {photos.map((photo, i) => (
          <View key={photo.file} style={{ width, height }}>
            <Slide
              library={library}
              photo={photo}
              width={width}
              height={height}
              onMap={onMap}
              label={`photo ${i + 1} of ${photos.length}`}
              onPhoto={() => setOpened(i)}
            />
            <CreditChip photo={photo} onPress={place === 'page' ? () => setCredited(photo) : undefined} />
          </View>
        ))}
      </ScrollView>
      {!!text && (
        <Text numberOfLines={1} style={[styles.pill, styles.label, place === 'panel' && styles.belowButtons]}>
          {text}
        </Text>
      )}
      {photos.length > 1 && (
        <View style={[styles.pill, styles.dots]}>
          {photos.map(({ file }, i) => (
            <View key={file} style={[styles.dot, i === page && styles.current]} />
          ))}
        </View>
      )}
      <CreditSheet photo={credited} onClose={() => setCredited(null)} />
      {opened !== null && (
        <PhotoViewer library={library} photos={photos} start={opened} onLeave={setPage} onClose={close} />
      )}
    </View>
  )
}

type PhotoProps = Pick<Props, 'library' | 'width' | 'height'> & {
  photo: LibraryPhoto
  label: string
  onPhoto: () => void
}

function Slide({ onMap, ...slide }: PhotoProps & Required<Pick<Props, 'onMap'>>) {
  const { photo, width, height } = slide
  const view = useRef<View>(null)
  const place = mapOfPhoto(photo)
  if (place === null) return <StripPhoto {...slide} />
  return (
    <Pressable
      ref={view}
      role="button"
      aria-label={photo.title}
      accessibilityHint="Opens the map"
      onPress={() => onMap(place, { view: view.current, width, height })}
    >
      <MapStill entry={place} width={width} height={height} cue />
    </Pressable>
  )
}

function StripPhoto({ label, onPhoto, ...box }: PhotoProps) {
  const { library, photo, width, height } = box
  const state = usePhotoState(library, photo.file, photoSizeForBox(width, height))
  const { status, standIn, retry } = state
  const content = (
    <CoverLayers {...box} state={state}>
      <PhotoPending status={status} onRetry={retry} />
    </CoverLayers>
  )
  // it is a button to try again then, which can't lie in another one
  if (status === 'failed' && !standIn) return content
  return (
    <Pressable role="button" aria-label={label} accessibilityHint="Shows the whole photo" onPress={onPhoto}>
      {content}
    </Pressable>
  )
}

/** A photo's author and licence, in its corner. */
function CreditChip({ photo: { author, licence }, onPress }: { photo: LibraryPhoto; onPress?: () => void }) {
  const styles = useStyles()
  if (!author && !licence) return null
  const content = (
    <>
      <Icon name="information-circle-outline" size={12} color="#fff" />
      {!!author && (
        <Text numberOfLines={1} style={[styles.credit, styles.author]}>
          {author}
        </Text>
      )}
      {!!licence && (
        <Text numberOfLines={1} style={styles.credit}>
          {author ? `· ${licence}` : licence}
        </Text>
      )}
    </>
  )
  if (!onPress) return <View style={[styles.pill, styles.chip, styles.through]}>{content}</View>
  return (
    <Pressable
      role="button"
      aria-label="Photo credit"
      hitSlop={12}
      onPress={onPress}
      style={[styles.pill, styles.chip]}
    >
      {content}
    </Pressable>
  )
}

const useStyles = makeStyles(() => ({
  pill: { position: 'absolute', borderRadius: 10, backgroundColor: '#0009' },
  through: { pointerEvents: 'none' },
  label: {
    top: 10,
    left: 10,
    maxWidth: '92%',
    paddingVertical: 3,
    paddingHorizontal: 8,
    fontSize: 12,
    color: '#fff',
    pointerEvents: 'none',
  },
  // the way back stands in the corner
  belowButtons: { top: 48, left: 'auto', right: 10 },
  dots: {
    right: 10,
    bottom: 10,
    flexDirection: 'row',
    gap: 5,
    paddingVertical: 6,
    paddingHorizontal: 8,
    pointerEvents: 'none',
  },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: '#fff8' },
  current: { backgroundColor: '#fff' },
  chip: {
    left: 10,
    bottom: 10,
    maxWidth: '65%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingVertical: 3,
    paddingHorizontal: 7,
  },
  credit: { flexShrink: 0, fontSize: 11, color: '#fff' },
  author: { flexShrink: 1 },
}))
