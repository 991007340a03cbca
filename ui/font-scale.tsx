import { createContext, use, useMemo, type ReactNode } from 'react'
import { PixelRatio, StyleSheet, Text, type TextProps, type TextStyle } from 'react-native'
import { useSetting, writeSetting } from '@/lib/database/settings'
import { initialTextScale, scaledSize } from '@/lib/theme/text-scale'
import { FittingText } from '@/platform/fitting-text'
import { markChinese } from '@/platform/mark-chinese'
import { spoken } from './spoken'

export type FontScale = { scale: number; setScale: (value: number) => void; s: (size: number) => number }

const SETTING = 'font_scale'
const unscaled: FontScale = { scale: 1, setScale: () => {}, s: (size) => size }
const FontScaleContext = createContext(unscaled)

export function FontScaleProvider({ children }: { children: ReactNode }) {
  const [stored] = useSetting(SETTING)
  const fontScale = useMemo<FontScale>(() => {
    const scale = initialTextScale(stored, PixelRatio.getFontScale())
    return {
      scale,
      setScale: (value) => writeSetting(SETTING, String(value)),
      s: (size) => scaledSize(size, scale),
    }
  }, [stored])
  return <FontScaleContext value={fontScale}>{children}</FontScaleContext>
}

export const useFontScale = (): FontScale => use(FontScaleContext)

/** The app's text control: it follows the size chosen in the app in place of the phone's. */
export function ScaledText({ style, children, ...props }: TextProps) {
  const { scale, s } = useFontScale()
  const scaled = useMemo(
    // a style that stays as it is needn't be worked out again
    () => (scale === 1 ? style : scaleStyle(StyleSheet.flatten(style), s)),
    [style, scale, s],
  )
  const Shown = props.adjustsFontSizeToFit ? FittingText : Text
  const language = spoken(children)
  return (
    <Shown allowFontScaling={false} style={scaled} {...language} {...props}>
      {language.lang ? children : markChinese(children)}
    </Shown>
  )
}

export function scaleStyle(style: TextStyle | undefined, s: FontScale['s']): TextStyle | undefined {
  if (!style?.fontSize) return style
  return {
    ...style,
    fontSize: s(style.fontSize),
    ...(style.lineHeight ? { lineHeight: s(style.lineHeight) } : undefined),
  }
}
