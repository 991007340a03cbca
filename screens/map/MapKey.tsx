import { useRef } from 'react'
import { Pressable, Text, useWindowDimensions, View } from 'react-native'
import { MAP_LOOK, type MapScheme } from '@/lib/map/look'
import type { MapPack } from '@/lib/map/pack'
import { toggleMapName, type MapNames, type MapShow } from '@/lib/map/preferences'
import { pushOnce } from '@/lib/navigation/push-once'
import { useTheme } from '@/lib/theme/theme'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { BottomSheetModal, type BottomSheetHandle } from '@/ui/sheets/BottomSheetModal'
import { PickerHeader } from '@/ui/sheets/PickerHeader'
import { SheetClose } from '@/ui/sheets/SheetIconButton'
import { SheetScroll } from '@/ui/sheets/SheetScroll'
import { ToggleButton } from '@/ui/ToggleButton'
import { LegendIcon, LegendLine, LegendRow, LegendSwatch, LegendText, useIconSheet } from './legend'

type Props = {
  visible: boolean
  onClose: () => void
  pack: MapPack
  scheme: MapScheme
  names: MapNames
  onNames: (names: MapNames) => void
  show: MapShow
  onShow: (show: MapShow) => void
}

const NAMES: Record<keyof MapNames, string> = { zh: '汉字', py: 'Pinyin', en: 'English' }
/** In the order of their switches. */
const SHOWN: Record<keyof MapShow, string> = {
  towns: 'Towns',
  landmarks: 'Landmarks',
  photos: 'Photos',
  mountains: 'Mountains',
  water: 'Rivers and lakes',
  borders: 'Region borders',
  relief: 'Relief',
  zoom: 'Zoom buttons',
}
const PLACES = [
  ['city-cap', 'Capital', '首都'],
  ['city-rcap', 'Region capital', '省会'],
  ['city', 'City', '城市'],
  ['town', 'Town', '城镇'],
  ['mark', 'Landmark', '名胜'],
  ['peak', 'Peak', '山峰'],
] as const

/** Explains the map's symbols, and chooses what it shows. */
export function MapKey({ visible, onClose, ...content }: Props) {
  const sheet = useRef<BottomSheetHandle>(null)
  return (
    <BottomSheetModal ref={sheet} visible={visible} onClose={onClose} label="Map key">
      <PickerHeader title="Map key" after={<SheetClose inline onPress={() => sheet.current?.close()} />} />
      <KeyContent {...content} onClose={onClose} />
    </BottomSheetModal>
  )
}

function KeyContent({ onClose, pack, scheme, names, onNames, show, onShow }: Omit<Props, 'visible'>) {
  const styles = useStyles()
  const palette = useTheme()
  const { height } = useWindowDimensions()
  const look = MAP_LOOK[scheme]
  const icons = useIconSheet(pack.sprite[scheme])
  const openLicences = () => {
    onClose()
    pushOnce('/map-licences')
  }
  return (
    <SheetScroll maxHeight={Math.min(520, Math.round(0.7 * height))}>
      <Group title="Names" />
      <View aria-label="Names on the map" role="group" style={styles.row}>
        {(Object.keys(NAMES) as (keyof MapNames)[]).map((key) => (
          <ToggleButton
            key={key}
            isSwitch
            text={NAMES[key]}
            label={`${NAMES[key]} names`}
            on={names[key]}
            onPress={() => onNames(toggleMapName(names, key))}
          />
        ))}
      </View>
      <View style={styles.columns}>
        <View style={styles.column}>
          <Group title="Places" />
          {PLACES.map(([icon, label, term]) => (
            <LegendRow
              key={icon}
              label={label}
              term={term}
              symbol={<LegendIcon icons={icons} icon={icon} />}
            />
          ))}
          <Group title="Name styles" />
          <LegendRow label="Seas, rivers" symbol={<LegendText text="海" color={look.waterText} italic />} />
          <LegendRow
            label="Mountains, deserts"
            symbol={<LegendText text="山" color={look.terrainText} italic />}
          />
          <LegendRow label="Countries, regions" symbol={<LegendText text="省" color={look.area} />} />
        </View>
        <View style={styles.column}>
          <Group title="Water and lines" />
          <LegendRow label="River" term="河流" symbol={<LegendLine color={look.river} width={2.4} />} />
          <LegendRow
            label="Lake"
            term="湖泊"
            symbol={<LegendSwatch fill={look.lake} edge={look.lakeRim} />}
          />
          <LegendRow label="Country border" term="国界" symbol={<LegendLine color={look.border} />} />
          <LegendRow label="Province border" term="省界" symbol={<LegendLine color={look.prov} dashed />} />
          <LegendRow
            label="Great Wall"
            term="长城"
            symbol={<LegendLine color={look.wall} width={2} teeth />}
          />
          <Group title="Highlights" />
          <LegendRow
            label="Place you opened"
            symbol={<LegendSwatch fill={palette.tint('accent', 0.2)} edge={look.hl} />}
          />
          <LegendRow label="Name you tapped" symbol={<LegendSwatch edge={look.hl} width={2.5} />} />
        </View>
      </View>
      <Group title="Show" />
      <View style={styles.row}>
        {(Object.keys(SHOWN) as (keyof MapShow)[]).map((key) => (
          <ToggleButton
            key={key}
            isSwitch
            text={SHOWN[key]}
            on={show[key]}
            onPress={() => onShow({ ...show, [key]: !show[key] })}
          />
        ))}
      </View>
      <View style={styles.credit}>
        <Text style={styles.creditText}>Map data from Natural Earth, drawn with MapLibre.</Text>
        <Pressable role="link" hitSlop={8} onPress={openLicences}>
          <Text style={[styles.creditText, styles.link]}>Licences</Text>
        </Pressable>
      </View>
    </SheetScroll>
  )
}

function Group({ title }: { title: string }) {
  const styles = useStyles()
  return (
    <ScaledText role="heading" aria-level={2} style={styles.group}>
      {title}
    </ScaledText>
  )
}

const useStyles = makeStyles((palette) => ({
  group: {
    marginTop: 14,
    marginBottom: 8,
    fontSize: 12,
    fontWeight: '600',
    letterSpacing: 0.5,
    textTransform: 'uppercase',
    color: palette.textMuted,
  },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  columns: { flexDirection: 'row', gap: 12 },
  column: { flex: 1 },
  credit: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: 18, marginBottom: 4 },
  creditText: { fontSize: 12, lineHeight: 17, color: palette.textMuted },
  link: { color: palette.accentText },
}))
