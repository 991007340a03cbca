import { useEffect, useLayoutEffect, useRef } from 'react'
import { StyleSheet, Text, type TextProps } from 'react-native'

const STEP = 0.05

/** Browsers don't do it by themselves. */
export function FittingText({ adjustsFontSizeToFit: _, minimumFontScale = 0.5, ...props }: TextProps) {
  const shown = useRef<Text>(null)
  const { fontSize = 14, lineHeight } = StyleSheet.flatten(props.style) ?? {}
  const fit = () => {
    // none while the page is hidden
    const element = shown.current as unknown as HTMLElement | null
    if (!element) return
    // The element's own widths are rounded, and a hair too much costs the last letters
    const content = document.createRange()
    content.selectNodeContents(element)
    const widthOf = (what: Range | HTMLElement) => what.getBoundingClientRect().width
    for (let scale = 1; scale >= minimumFontScale; scale -= STEP) {
      element.style.fontSize = `${fontSize * scale}px`
      if (lineHeight) element.style.lineHeight = `${lineHeight * scale}px`
      // letters may reach a little beyond their line
      const isTooHigh = element.scrollHeight - element.clientHeight > (fontSize * scale) / 2
      if (widthOf(content) <= widthOf(element) + 0.05 && !isTooHigh) return
    }
  }
  useLayoutEffect(fit)
  useEffect(() => {
    const around = (shown.current as unknown as HTMLElement | null)?.parentElement
    if (!around) return
    const observer = new ResizeObserver(fit)
    observer.observe(around)
    return () => observer.disconnect()
  })
  return <Text ref={shown} {...props} />
}
