import { jest } from '@jest/globals'
import type { Component } from 'react'
import type { LayoutChangeEvent, StyleProp, ViewStyle } from 'react-native'

const WINDOW = { width: 390, height: 844 }
const LINE_HEIGHT = 60

type View = Component<{ style?: StyleProp<ViewStyle>; onLayout?(event: LayoutChangeEvent): void }> & {
  layoutTimer?: ReturnType<typeof setTimeout>
}

/** Nothing is laid out here. What scrolls or stretches counts as high as the window, all else as one line. */
function sizeOf({ props, constructor }: View) {
  const { StyleSheet } = require('react-native') as typeof import('react-native')
  const { width, height, flex } = StyleSheet.flatten(props.style) ?? {}
  const fills = flex === 1 || (constructor as { displayName?: string }).displayName === 'ScrollView'
  return {
    width: typeof width === 'number' ? width : WINDOW.width,
    height: typeof height === 'number' ? height : fills ? WINDOW.height : LINE_HEIGHT,
  }
}

// The preset gives these to its views when they are first needed
const { default: nativeMethods } = jest.requireActual<{ default: object }>(
  '@react-native/jest-preset/jest/MockNativeMethods',
)
Object.assign(nativeMethods, {
  componentDidMount(this: View) {
    const layout = { x: 0, y: 0, ...sizeOf(this) }
    const tell = () => this.props.onLayout?.({ nativeEvent: { layout } } as LayoutChangeEvent)
    this.layoutTimer = setTimeout(tell)
  },
  componentWillUnmount(this: View) {
    clearTimeout(this.layoutTimer)
  },
  measure(this: View, tell: (...box: number[]) => void) {
    const { width, height } = sizeOf(this)
    tell(0, 0, width, height, 0, 0)
  },
  measureInWindow(this: View, tell: (...box: number[]) => void) {
    const { width, height } = sizeOf(this)
    tell(0, 0, width, height)
  },
})
