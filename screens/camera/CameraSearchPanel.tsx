import { useFocusEffect, useIsFocused } from 'expo-router'
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'
import { ActivityIndicator, useWindowDimensions, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import {
  backToCamera,
  closeSession,
  freeze,
  openSession,
  openShelf,
  showMessage,
  showPhoto,
  tidySession,
  togglePinyin,
  useCameraSession,
  type CameraSession,
} from '@/lib/camera/session'
import { mayTranslate, scanOfPicture } from '@/lib/camera/translate'
import { devWarn } from '@/lib/dev-log'
import { openScanFromCamera, useTabsNavigation } from '@/lib/navigation/cross-tab'
import { markScanFromCamera } from '@/lib/navigation/handoffs'
import type { LineBands, OcrLine } from '@/lib/picture-text/records'
import { previewTapToPicture } from '@/lib/picture-text/taps'
import { hasChinese } from '@/lib/picture-text/words'
import { getScan } from '@/lib/scan/store'
import { useTheme } from '@/lib/theme/theme'
import type { CameraHandle } from '@/platform/camera'
import { pickPhoto } from '@/platform/photo-picker'
import { usePadSide } from '@/screens/handwriting/use-pad-side'
import { carryPhoto } from '@/screens/scan/viewer/photo-cache'
import { ScaledText } from '@/ui/font-scale'
import { Icon } from '@/ui/Icon'
import { useLayoutMode } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { inlineSheetFrame, slideOutOwnHeight, useInlineSheetEntrance } from '@/ui/sheets/docked-sheet'
import { SheetClose, SheetIconButton } from '@/ui/sheets/SheetIconButton'
import { ToggleButton } from '@/ui/ToggleButton'
import { Round, Shutter, Thumb } from './Controls'
import { FrozenView } from './FrozenView'
import { LiveView, NoAccess, useAskedAccess } from './LiveView'
import { confirmClearing, Shelf } from './Shelf'

const PADDING = 12
/** What else the sheet holds beside the view. */
const AROUND_VIEW = 110
const MORE_THAN_A_PAD = 50
const TRANSLATE_RESTS_MS = 5000

type Props = {
  boxText: string
  /** Searches for what was picked in the picture. */
  onText: (text: string) => void
  onClose: () => void
  onHeight: (height: number) => void
}

/** The sheet below the search results on which the camera reads Chinese text. */
export function CameraSearchPanel({ boxText, onText, onClose, onHeight }: Props) {
  const palette = useTheme()
  const styles = useStyles()
  const session = useCameraSession()
  const { picture, lines, read, isShelfOpen, isTaking, recents, recentId } = session
  const isSeen = useIsFocused()
  const { isWide } = useLayoutMode()
  const { bottom } = useSafeAreaInsets()
  const { width: windowWidth } = useWindowDimensions()
  const [width, setWidth] = useState(windowWidth)
  const { slideIn, onSheetHeight, entered } = useInlineSheetEntrance(onHeight)
  const below = isWide ? 0 : bottom
  const viewHeight = usePadSide(width, AROUND_VIEW + below) + MORE_THAN_A_PAD

  const access = useAskedAccess()
  const mayUseCamera = access.state === 'granted'
  const [light, setLight] = useState(false)
  const [measured, setMeasured] = useState<{ lines: OcrLine[]; bands: LineBands[] }>()
  const bands = measured?.lines === lines ? measured.bands : undefined
  const { camera, cover, freezeView, noteTap, onViewLayout } = useFreeze()
  const { isBusy, translate } = useTranslate(bands)

  const open = useEffectEvent(() => openSession(boxText))
  useEffect(() => {
    open()
    return () => {
      closeSession()
      // A scan that was opened from here no longer leads back
      markScanFromCamera(undefined)
    }
  }, [])
  useEffect(() => {
    if (entered) tidySession()
  }, [entered])

  const isLive = !picture && !isShelfOpen
  const foundNothing = !!picture && !isShelfOpen && read === 'done' && !hasChinese({ lines })
  const hasFailed = !!picture && !isShelfOpen && read === 'failed'
  const isReading = !!picture && !isShelfOpen && (read === 'reading' || read === 'more')
  const thumb = recents.find(({ id }) => id !== recentId) ?? (isShelfOpen ? recents[0] : undefined)
  const leaveLight = () => setLight(false)
  const pickFromPhotos = async () => {
    if (isTaking) return
    let uri: string | null
    try {
      uri = await pickPhoto('library')
    } catch (error) {
      devWarn('camera search: opening the photos failed', error)
      return showMessage("Couldn't open your photos")
    }
    if (uri) await showPhoto(uri)
  }
  return (
    <Animated.View
      testID="camera-panel"
      exiting={slideOutOwnHeight}
      pointerEvents={entered ? 'auto' : 'none'}
      onLayout={({ nativeEvent: { layout } }) => {
        if (layout.width > 0) setWidth(layout.width)
        onSheetHeight(layout.height)
      }}
      style={[inlineSheetFrame(palette), styles.sheet, { paddingBottom: PADDING + below }, slideIn]}
    >
      <Label session={session} isWarning={!!session.message || foundNothing || hasFailed} />
      <View style={[styles.view, { height: viewHeight }]} onLayout={onViewLayout}>
        <View style={styles.picture}>
          {picture && (
            <FrozenView
              picture={picture}
              bands={bands}
              onBands={(bands) => setMeasured({ lines, bands })}
              boxText={boxText}
              onText={onText}
            />
          )}
          {isLive && !mayUseCamera && <NoAccess access={access} />}
          {isLive && mayUseCamera && entered && isSeen && (
            <LiveView camera={camera} light={light} cover={cover} onTap={noteTap} />
          )}
          {isShelfOpen && <Shelf width={width} onPhotos={() => void pickFromPhotos()} />}
          {foundNothing && <Veil />}
          {isReading && <ReadingPill atTop={lines.length > 0} />}
        </View>
        <View style={styles.bar}>
          <View style={styles.side}>
            {thumb ? (
              <Thumb
                picture={thumb}
                isOpen={isShelfOpen}
                onPress={() => {
                  leaveLight()
                  openShelf(!isShelfOpen)
                }}
              />
            ) : (
              <Round icon="images-outline" label="Photos" disabled={isTaking} onPress={pickFromPhotos} />
            )}
          </View>
          <Shutter
            isBack={!isLive}
            isTaking={isTaking}
            disabled={isLive && (!mayUseCamera || !entered)}
            isLit={foundNothing || hasFailed}
            onPress={() => {
              leaveLight()
              if (isLive) void freezeView()
              else backToCamera()
            }}
          />
          <View style={[styles.side, styles.right]}>
            {isLive && (
              <Round
                icon={light ? 'flashlight' : 'flashlight-outline'}
                label="Light"
                on={light}
                disabled={!mayUseCamera}
                onPress={() => setLight(!light)}
              />
            )}
            {picture && !isShelfOpen && (
              <ToggleButton
                text="Pinyin"
                isSwitch
                on={session.showsPinyin}
                disabled={foundNothing}
                onPress={togglePinyin}
              />
            )}
          </View>
        </View>
      </View>
      <View style={styles.buttons}>
        {picture && !isShelfOpen && (
          <SheetIconButton
            icon="language-outline"
            label="Translate"
            disabled={isReading}
            busy={isBusy}
            onPress={translate}
          />
        )}
        {isShelfOpen && recents.length > 0 && (
          <SheetIconButton
            icon="trash-outline"
            label="Clear recent pictures"
            onPress={() => void confirmClearing(recents.length)}
          />
        )}
        <SheetClose onPress={() => (isShelfOpen ? openShelf(false) : onClose())} />
      </View>
    </Animated.View>
  )
}

/** Takes the picture, and remembers where the view is tapped while the camera works. */
function useFreeze() {
  const camera = useRef<CameraHandle>(null)
  const [cover, setCover] = useState<string | null>(null)
  const view = useRef({ width: 0, height: 0 })
  const tap = useRef<[x: number, y: number] | null>(null)
  const isWorking = useRef(false)
  return {
    camera,
    cover,
    noteTap(x: number, y: number) {
      if (isWorking.current) tap.current = [x, y]
    },
    onViewLayout: ({
      nativeEvent: { layout },
    }: {
      nativeEvent: { layout: { width: number; height: number } }
    }) => {
      view.current = layout
    },
    async freezeView() {
      tap.current = null
      isWorking.current = true
      await freeze({
        camera: camera.current,
        cover: setCover,
        tapOn: (still) => tap.current && previewTapToPicture(tap.current, view.current, still),
      })
      isWorking.current = false
    },
  }
}

/** Makes the picture a scan, and opens that in its tab. */
function useTranslate(bands: LineBands[] | undefined) {
  const tabs = useTabsNavigation()
  const { picture } = useCameraSession()
  const [isBusy, setBusy] = useState(false)
  const shown = useRef(picture)
  useEffect(() => {
    shown.current = picture
    return () => {
      shown.current = null
    }
  }, [picture])
  useFocusEffect(useCallback(() => () => setBusy(false), []))
  useEffect(() => {
    if (!isBusy) return
    const timer = setTimeout(() => setBusy(false), TRANSLATE_RESTS_MS)
    return () => clearTimeout(timer)
  }, [isBusy])

  const translate = async () => {
    if (!picture || isBusy) return
    if (!(await mayTranslate()) || shown.current !== picture) return
    setBusy(true)
    try {
      const id = await scanOfPicture(bands)
      if (shown.current !== picture) return
      const scan = getScan(id)
      if (scan?.width === picture.width && scan.height === picture.height)
        carryPhoto(picture.uri, scan.imagePath)
      openScanFromCamera(tabs, id)
    } catch (error) {
      devWarn('camera search: opening the scan failed', error)
      showMessage("Couldn't open it in Translate")
      setBusy(false)
    }
  }
  return { isBusy, translate: () => void translate() }
}

const LONG_HINT = 'Tap a word, hold for the whole line'

function labelText(
  { message, isShelfOpen, picture, read, selection, lines }: CameraSession,
  longFits: boolean,
) {
  if (message) return message
  if (isShelfOpen) return 'Recent pictures'
  if (!picture) return 'Aim at the text and freeze'
  if (read === 'failed') return "Couldn't read that. Try again"
  if (selection) return 'Drag a dot along the text'
  if (hasChinese({ lines })) return longFits ? LONG_HINT : 'Tap or hold a word'
  return read === 'done' ? 'No Chinese found' : 'Reading…'
}

const BESIDE_ONE_BUTTON = 40
const BESIDE_TWO_BUTTONS = 80

function Label({ session, isWarning }: { session: CameraSession; isWarning: boolean }) {
  const palette = useTheme()
  const styles = useStyles()
  const [row, setRow] = useState(0)
  const [hint, setHint] = useState(0)
  const beside = session.picture || session.isShelfOpen ? BESIDE_TWO_BUTTONS : BESIDE_ONE_BUTTON
  const longFits = !row || !hint || Math.ceil(hint) <= row - beside
  return (
    <View style={styles.labelRow} onLayout={({ nativeEvent }) => setRow(nativeEvent.layout.width)}>
      <ScaledText
        role="status"
        numberOfLines={1}
        style={[styles.label, { marginRight: beside }, isWarning && { color: palette.warning }]}
      >
        {labelText(session, longFits)}
      </ScaledText>
      <ScaledText
        aria-hidden
        numberOfLines={1}
        onLayout={({ nativeEvent }) => setHint(nativeEvent.layout.width)}
        style={[styles.label, styles.measured]}
      >
        {LONG_HINT}
      </ScaledText>
    </View>
  )
}

function Veil() {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View style={styles.veil}>
      <Icon name="scan-outline" size={34} color={palette.photoUi.toastText} />
      <ScaledText style={styles.veilText}>
        Move closer to the text, or hold the phone still, then try again.
      </ScaledText>
      <ScaledText style={styles.veilNote}>{"This picture isn't kept with your pictures."}</ScaledText>
    </View>
  )
}

function ReadingPill({ atTop }: { atTop: boolean }) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View style={[styles.pillPlace, atTop && styles.pillAtTop]}>
      <View style={styles.pill}>
        <ActivityIndicator size="small" color={palette.accent} />
        <ScaledText style={styles.pillText}>Reading…</ScaledText>
      </View>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  sheet: {
    paddingTop: PADDING,
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    backgroundColor: palette.sheet,
  },
  labelRow: { height: 30, justifyContent: 'center', marginHorizontal: PADDING + 4 },
  label: {
    fontSize: 13,
    fontWeight: '600',
    letterSpacing: 0.5,
    textTransform: 'uppercase',
    color: palette.textMuted,
  },
  measured: { position: 'absolute', opacity: 0, pointerEvents: 'none' },
  buttons: { position: 'absolute', top: 10, right: 12, flexDirection: 'row', gap: 8 },
  view: {
    marginHorizontal: PADDING,
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.photoUi.backdrop,
  },
  picture: { flex: 1 },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 76,
    paddingHorizontal: 14,
    backgroundColor: palette.photoUi.bar,
  },
  side: { flex: 1, alignItems: 'flex-start' },
  right: { alignItems: 'flex-end' },
  veil: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 24,
    backgroundColor: palette.photoUi.veil,
    pointerEvents: 'none',
  },
  veilText: { fontSize: 15, fontWeight: '600', textAlign: 'center', color: palette.photoUi.toastText },
  veilNote: { fontSize: 12, textAlign: 'center', color: palette.photoUi.captionText },
  pillPlace: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 10,
    pointerEvents: 'none',
  },
  pillAtTop: { justifyContent: 'flex-start' },
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 7,
    paddingHorizontal: 14,
    borderRadius: 18,
    backgroundColor: palette.photoUi.pill,
  },
  pillText: { fontSize: 13, fontWeight: '600', color: palette.photoUi.toastText },
}))
