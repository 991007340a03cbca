import { useState } from 'react'
import { Pressable, ScrollView, Text, View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { ModalWindow } from '@/platform/modal-window'
import { mapOfPhoto } from '@/lib/map/place-photos'
import type { LibraryPhoto } from '@/lib/topics/library'
import { photoLayers } from '@/lib/topics/photo-sizes'
import { usePhotoState } from '@/lib/topics/photo-state'
import type { TopicLibraryName } from '@/lib/topics/topic-files'
import { Icon } from '@/ui/Icon'
import { useWindowInsets } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { MapStill } from '@/ui/map/MapStill'
import { openPage } from '@/ui/open-page'
import { usePresence } from '@/ui/sheets/use-presence'
import { useSize } from '@/ui/use-size'
import { PhotoPending } from './PhotoPending'
import { usePages } from './use-pages'
import { ZoomablePhoto } from './ZoomablePhoto'

type Props = {
  library: TopicLibraryName
  photos: readonly LibraryPhoto[]
  start: number
  /** Told which photo was shown last while the viewer still covers everything, and again once it has gone. */
  onLeave: (index: number) => void
  onClose: (index: number) => void
}

const FADE_MS = 200

const SCROLLING_KEYS = /^(?:Arrow|Page|Home|End| )/

/** Photos on the whole screen, to page through and to look at closely. */
export function PhotoViewer({ onLeave, onClose, ...props }: Props) {
  const styles = useStyles()
  const { size, ...measured } = useSize()
  const [page, setPage] = useState(Math.min(props.start, props.photos.length - 1))
  const { phase, card, dismiss } = usePresence({
    visible: true,
    openMs: FADE_MS,
    closeMs: FADE_MS,
    onClose: () => onClose(page),
  })
  const fading = useAnimatedStyle(() => ({ opacity: card.get() }))
  const close = () => {
    onLeave(page)
    dismiss()
  }
  return (
    <ModalWindow label="Photos" onBack={close}>
      <Animated.View
        {...measured}
        pointerEvents={phase === 'closing' ? 'none' : 'auto'}
        style={[styles.root, fading]}
      >
        {size.width > 0 && <Pages {...props} {...size} onPage={setPage} />}
        <TopBar page={page} count={props.photos.length} onClose={close} />
        <CreditBar photo={props.photos[page] ?? props.photos[0]!} />
      </Animated.View>
    </ModalWindow>
  )
}

type PagesProps = Omit<Props, 'onLeave' | 'onClose'> & {
  width: number
  height: number
  onPage: (index: number) => void
}

function Pages({ library, photos, start, width, height, onPage }: PagesProps) {
  const { scroller, page, onScroll } = usePages(width, photos.length, start, onPage)
  const [zoomed, setZoomed] = useState(false)
  // browsers would turn the page although it doesn't scroll
  const keys = {
    onKeyDown: (event: { key: string; preventDefault: () => void }) => {
      if (zoomed && SCROLLING_KEYS.test(event.key)) event.preventDefault()
    },
  }
  return (
    <ScrollView
      {...keys}
      ref={scroller}
      horizontal
      // the arrow keys turn the pages
      tabIndex={0}
      pagingEnabled
      scrollEnabled={!zoomed}
      showsHorizontalScrollIndicator={false}
      contentOffset={{ x: start * width, y: 0 }}
      scrollEventThrottle={50}
      onScroll={onScroll}
    >
      {photos.map((photo, i) => (
        <Page
          key={photo.file}
          library={library}
          photo={photo}
          label={`${photo.title}, photo ${i + 1} of ${photos.length}`}
          width={width}
          height={height}
          active={i === page}
          zoomed={zoomed}
          onZoomed={setZoomed}
        />
      ))}
    </ScrollView>
  )
}

type PageProps = Pick<PagesProps, 'library' | 'width' | 'height'> & {
  photo: LibraryPhoto
  label: string
  active: boolean
  zoomed: boolean
  onZoomed: (zoomed: boolean) => void
}

function Page(props: PageProps) {
  const { photo, label, width, height } = props
  const place = mapOfPhoto(photo)
  if (place === null) return <PhotoPage {...props} />
  return (
    <View accessible aria-label={label} style={{ width, height, justifyContent: 'center' }}>
      <MapStill entry={place} width={width} height={Math.round(width / 2)} />
    </View>
  )
}

function PhotoPage({ library, photo, onZoomed, ...page }: PageProps) {
  const [wantsLarge, setWantsLarge] = useState(false)
  const { uri, standIn, status, retry, onUnshown, onPhone } = usePhotoState(
    library,
    photo.file,
    wantsLarge ? 'large' : 'medium',
  )
  if (!wantsLarge && ((page.active && page.zoomed) || onPhone('large'))) setWantsLarge(true)
  const layers = photoLayers(uri, standIn)
  if (layers.length > 0)
    return <ZoomablePhoto layers={layers} onUnshown={onUnshown} onZoomed={onZoomed} {...page} />
  return (
    <View
      accessible={status !== 'failed'}
      aria-label={page.label}
      style={{ width: page.width, height: page.height }}
    >
      <PhotoPending status={status} onDark onRetry={retry} />
    </View>
  )
}

function TopBar({ page, count, onClose }: { page: number; count: number; onClose: () => void }) {
  const styles = useStyles()
  const { top } = useWindowInsets()
  return (
    <View style={[styles.top, { top: top + 10 }]}>
      {count > 1 ? <Text style={styles.counter}>{`${page + 1} / ${count}`}</Text> : <View />}
      <Pressable role="button" aria-label="Close" hitSlop={8} onPress={onClose} style={styles.close}>
        <Icon name="close" size={22} color="#fff" />
      </Pressable>
    </View>
  )
}

function CreditBar({ photo: { author, licence, title, source } }: { photo: LibraryPhoto }) {
  const styles = useStyles()
  const { bottom } = useWindowInsets()
  const credit = [author, licence].filter(Boolean).join(' · ')
  return (
    <Pressable
      role={source ? 'link' : undefined}
      disabled={!source}
      aria-label={credit ? `Photo credit: ${credit}. ${title}` : title}
      onPress={() => openPage(source)}
      style={[styles.bar, { paddingBottom: bottom + 12 }]}
    >
      {credit !== '' && (
        <View style={styles.credit}>
          <Icon name="information-circle-outline" size={14} color="#fff" />
          <Text numberOfLines={1} style={styles.creditText}>
            {credit}
          </Text>
        </View>
      )}
      {!!title && (
        <Text numberOfLines={2} style={styles.title}>
          {title}
        </Text>
      )}
    </Pressable>
  )
}

const useStyles = makeStyles(() => ({
  root: { flex: 1, backgroundColor: '#000' },
  top: {
    position: 'absolute',
    left: 14,
    right: 14,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    pointerEvents: 'box-none',
  },
  counter: {
    paddingVertical: 5,
    paddingHorizontal: 11,
    borderRadius: 14,
    fontSize: 14,
    color: '#fff',
    backgroundColor: '#0009',
  },
  close: {
    width: 38,
    height: 38,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 19,
    backgroundColor: '#0009',
  },
  bar: { position: 'absolute', left: 0, right: 0, bottom: 0, padding: 12, backgroundColor: '#0009' },
  credit: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  creditText: { flex: 1, fontSize: 13, color: '#fff' },
  title: { marginTop: 3, fontSize: 13, color: '#fffc' },
}))
