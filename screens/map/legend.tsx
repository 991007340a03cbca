import { useEffect, useState, type ReactNode } from 'react'
import { Image, Text, View } from 'react-native'
import Svg, { Line } from 'react-native-svg'
import { devWarn } from '@/lib/dev-log'
import { readText } from '@/platform/files'
import { useFileAddress } from '@/platform/file-address'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'

interface IconPlace {
  x: number
  y: number
  width: number
  height: number
  pixelRatio: number
}

export interface IconSheet {
  picture: string
  places: Record<string, IconPlace>
}

/** The icons that the map draws with. */
export function useIconSheet(prefix: string): IconSheet | null {
  const [sheet, setSheet] = useState<{ prefix: string; places: IconSheet['places'] }>()
  const picture = useFileAddress(`${prefix}@2x.png`)
  useEffect(() => {
    let isCurrent = true
    readText(`${prefix}@2x.json`)
      .then((text) => isCurrent && setSheet({ prefix, places: JSON.parse(text) }))
      .catch((error) => devWarn('map key: sprites unreadable', error))
    return () => {
      isCurrent = false
    }
  }, [prefix])
  return picture && sheet?.prefix === prefix ? { picture, places: sheet.places } : null
}

/** One icon: the window of the sheet where it stands. */
export function LegendIcon({ icons, icon }: { icons: IconSheet | null; icon: string }) {
  const place = icons?.places[icon]
  if (!icons || !place) return null
  const { x, y, width, height, pixelRatio } = place
  const all = Object.values(icons.places)
  const sheetWidth = Math.max(...all.map((other) => other.x + other.width))
  const sheetHeight = Math.max(...all.map((other) => other.y + other.height))
  return (
    <View style={{ width: width / pixelRatio, height: height / pixelRatio, overflow: 'hidden' }}>
      <Image
        source={{ uri: icons.picture }}
        resizeMode="stretch"
        style={{
          position: 'absolute',
          left: -x / pixelRatio,
          top: -y / pixelRatio,
          width: sheetWidth / pixelRatio,
          height: sheetHeight / pixelRatio,
        }}
      />
    </View>
  )
}

type LineProps = { color: string; width?: number; dashed?: boolean; teeth?: boolean }

export function LegendLine({ color, width = 1.6, dashed, teeth }: LineProps) {
  const y = teeth ? 5 : 7
  return (
    <Svg width={26} height={14} aria-hidden>
      <Line
        x1={0}
        x2={26}
        y1={y}
        y2={y}
        stroke={color}
        strokeWidth={width}
        strokeDasharray={dashed ? '4 3' : undefined}
      />
      {teeth && (
        <Line x1={1} x2={26} y1={10} y2={10} stroke={color} strokeWidth={2} strokeDasharray="2 2.5" />
      )}
    </Svg>
  )
}

export const LegendSwatch = ({ fill, edge, width = 1 }: { fill?: string; edge: string; width?: number }) => (
  <View
    style={{
      width: 22,
      height: 14,
      borderRadius: 3,
      borderWidth: width,
      borderColor: edge,
      backgroundColor: fill,
    }}
  />
)

export const LegendText = ({ text, color, italic }: { text: string; color: string; italic?: boolean }) => (
  <Text
    aria-hidden
    style={{ fontSize: 15, fontWeight: '600', color, fontStyle: italic ? 'italic' : 'normal' }}
  >
    {text}
  </Text>
)

const WORD_JOINER = '\u2060'

/** A symbol and what it means. The Chinese term never breaks. */
export function LegendRow({ symbol, label, term }: { symbol: ReactNode; label: string; term?: string }) {
  const styles = useStyles()
  return (
    <View style={styles.row}>
      <View style={styles.symbol}>{symbol}</View>
      <ScaledText style={styles.label}>
        {label}
        {term && <Text style={styles.term}>{`  ${[...term].join(WORD_JOINER)}`}</Text>}
      </ScaledText>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 28 },
  symbol: { width: 34, minHeight: 24, alignItems: 'flex-start', justifyContent: 'center' },
  label: { flex: 1, fontSize: 13, color: palette.text },
  term: { color: palette.textMuted },
}))
