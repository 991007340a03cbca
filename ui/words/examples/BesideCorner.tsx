import { useEffect, useState, type ReactNode } from 'react'
import { StyleSheet, View, type LayoutChangeEvent, type StyleProp, type TextStyle } from 'react-native'
import { FirstLine } from '@/platform/first-line'
import { cornerBreakAt } from '@/lib/word/corner-break'
import { scaleStyle, useFontScale } from '@/ui/font-scale'

/** How a text keeps clear of its corner: by a break after its first line, or by space beside all of them. */
type Fit = { breakAt?: number; padded?: boolean }

/** The fits that were found in this run, each with the width of the box that it was found for. */
const known = new Map<string, { width: number; fit: Fit }>()

type Props = {
  text: string
  style?: StyleProp<TextStyle>
  /** Of the corner that the first line leaves free. */
  cornerWidth: number
  children: (style: StyleProp<TextStyle>, breakAt?: number) => ReactNode
}

/** Draws a text whose first line ends before the corner, where buttons stand. */
export function BesideCorner(props: Props) {
  const { scale } = useFontScale()
  const key = `${props.text}|${props.cornerWidth}|${scale}`
  return <Fitted key={key} cacheKey={key} {...props} />
}

function Fitted({ cacheKey, text, style, cornerWidth, children }: Props & { cacheKey: string }) {
  const { s } = useFontScale()
  const [width, setWidth] = useState(known.get(cacheKey)?.width ?? 0)
  const [fit, setFit] = useState(known.get(cacheKey)?.fit)
  const besideCorner = [style, { paddingRight: cornerWidth }]

  useEffect(() => {
    if (fit && width) known.set(cacheKey, { width, fit })
  }, [cacheKey, width, fit])

  const measureBox = (event: LayoutChangeEvent) => {
    const measured = event.nativeEvent.layout.width
    // 0 while another page covers this one
    if (!measured || Math.abs(measured - width) <= 1) return
    setWidth(measured)
    if (width) setFit(undefined)
  }
  const settle = (firstLine: number | null) => {
    const breakAt = firstLine === null ? undefined : cornerBreakAt(text, firstLine)
    setFit(breakAt === null ? { padded: true } : { breakAt })
  }
  return (
    <View onLayout={measureBox}>
      {children(!fit || fit.padded ? besideCorner : style, fit?.breakAt)}
      {!fit && (
        <View aria-hidden style={styles.unseen}>
          <FirstLine
            text={text}
            style={scaleStyle(StyleSheet.flatten(besideCorner), s)}
            onMeasured={settle}
          />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', left: 0, right: 0, opacity: 0, pointerEvents: 'none' },
})
