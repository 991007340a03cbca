import { useIsFocused } from 'expo-router'
import { useCallback, useEffect, useEffectEvent, useState } from 'react'
import { View } from 'react-native'
import Animated from 'react-native-reanimated'
import {
  backToCamera,
  closeSession,
  openSession,
  openShelf,
  showMessage,
  showPhoto,
  tidySession,
  togglePinyin,
  useCameraSession,
} from '@/lib/camera/session'
import { devWarn } from '@/lib/dev-log'
import { markScanFromCamera } from '@/lib/navigation/handoffs'
import type { LineBands, OcrLine } from '@/lib/picture-text/records'
import { hasChinese } from '@/lib/picture-text/words'
import { Inert } from '@/platform/inert'
import { pickPhoto } from '@/platform/photo-picker'
import { PAD_MARGIN, usePadSheet, usePadSide } from '@/screens/handwriting/pad-sheet'
import { makeStyles } from '@/ui/make-styles'
import { SheetClose, SheetIconButton } from '@/ui/sheets/SheetIconButton'
import { ToggleButton } from '@/ui/ToggleButton'
import { Round, Shutter, Thumb } from './Controls'
import { FrozenView } from './FrozenView'
import { LiveView, NoAccess, useAskedAccess } from './LiveView'
import { PanelLabel } from './PanelLabel'
import { NothingFound, ReadingPill } from './PictureNotes'
import { confirmClearing, Shelf } from './Shelf'
import { useFreeze } from './use-freeze'
import { useTranslatePicture } from './use-translate-picture'

/** What else the sheet holds beside the view. */
const AROUND_VIEW = 98
const MORE_THAN_A_PAD = 50

type Props = {
  boxText: string
  /** Searches for what was picked in the picture. */
  onText: (text: string) => void
  onClose: () => void
  onHeight: (height: number) => void
}

/** The sheet below the search results on which the camera reads Chinese text. */
export function CameraSearchPanel({ boxText, onText, onClose, onHeight }: Props) {
  const styles = useStyles()
  const session = useCameraSession()
  const { picture, lines, read, isShelfOpen, isTaking, recents, recentId } = session
  const isSeen = useIsFocused()
  const { sheet, width, below, entered } = usePadSheet(onHeight)
  const viewHeight = usePadSide(width, AROUND_VIEW + below) + MORE_THAN_A_PAD

  const access = useAskedAccess()
  const mayUseCamera = access.state === 'granted'
  const [light, setLight] = useState(false)
  const [hasLight, setHasLight] = useState(false)
  const [zoom, setZoom] = useState(0)
  const [measured, setMeasured] = useState<{ lines: OcrLine[]; bands: LineBands[] }>()
  const bands = measured?.lines === lines ? measured.bands : undefined
  const keepBands = useCallback((bands: LineBands[]) => setMeasured({ lines, bands }), [lines])
  const { camera, cover, freezeView, noteTap, onViewLayout } = useFreeze()
  const { isBusy, translate } = useTranslatePicture(bands)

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
    <Animated.View testID="camera-panel" {...sheet}>
      <PanelLabel session={session} isWarning={!!session.message || foundNothing || hasFailed} />
      <View style={[styles.view, { height: viewHeight }]} onLayout={onViewLayout}>
        <View style={styles.picture}>
          {picture && (
            <Inert on={isShelfOpen} style={styles.picture}>
              <FrozenView
                picture={picture}
                bands={bands}
                onBands={keepBands}
                boxText={boxText}
                onText={onText}
              />
            </Inert>
          )}
          {isLive && !mayUseCamera && <NoAccess access={access} />}
          {isLive && mayUseCamera && entered && isSeen && (
            <LiveView
              camera={camera}
              light={light}
              onHasLight={setHasLight}
              zoom={zoom}
              onZoom={setZoom}
              cover={cover}
              onTap={noteTap}
            />
          )}
          {isShelfOpen && <Shelf width={width} onPhotos={() => void pickFromPhotos()} />}
          {foundNothing && <NothingFound />}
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
                disabled={!mayUseCamera || !hasLight}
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

const useStyles = makeStyles((palette) => ({
  buttons: { position: 'absolute', top: 10, right: 12, flexDirection: 'row', gap: 8 },
  view: {
    marginHorizontal: PAD_MARGIN,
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
}))
