import { useEffectEvent, useLayoutEffect, useRef } from 'react'
import { Text } from 'react-native'
import type { FirstLineProps } from './first-line'

/** A browser has no event for lines; it tells where each character stands. */
export function FirstLine({ text, style, onMeasured }: FirstLineProps) {
  const shown = useRef<Text>(null)
  const measure = useEffectEvent(() => onMeasured(firstLineLength(shown.current as unknown as HTMLElement)))
  useLayoutEffect(() => measure(), [text, style])
  return (
    <Text ref={shown} style={style}>
      {text}
    </Text>
  )
}

function firstLineLength(element: HTMLElement): number | null {
  const text = element.firstChild
  if (!text?.textContent) return null
  const range = document.createRange()
  const lineOf = (i: number) => {
    range.setStart(text, i)
    range.setEnd(text, i + 1)
    return range.getBoundingClientRect().top
  }
  const top = lineOf(0)
  let [within, beyond] = [0, text.textContent.length]
  while (beyond - within > 1) {
    const middle = (within + beyond) >> 1
    if (lineOf(middle) > top) beyond = middle
    else within = middle
  }
  return beyond < text.textContent.length ? beyond : null
}
