import { jest } from '@jest/globals'
import { readdirSync } from 'node:fs'
import './layout'

require('@shopify/react-native-skia/jestSetup')

jest.unmock('@react-native/assets-registry/registry')
jest.unmock('react-native/Libraries/AppState/AppState')

// What the preset pretends to have and the app hasn't
const absent = ['ExpoGo', 'ExpoUpdates']

// Expo's own check wants apps not to name this package
// eslint-disable-next-line import/no-extraneous-dependencies
const core = require('expo-modules-core')
const { default: nativeModules } = require('react-native/Libraries/BatchedBridge/NativeModules')

const names = readdirSync(`${__dirname}/native`).map((file) => file.replace('.ts', ''))
for (const name of names) {
  const load = () => {
    const half = require(`./native/${name}`)
    return half.default ?? half
  }
  Object.defineProperty(nativeModules, name, { get: load })
}
// The map's library asks for all that it has as soon as it is loaded
const mapParts =
  'Camera GeoJSONSource Images Location Log MapView Network Offline TransformRequest VectorSource'
for (const part of mapParts.split(' ')) nativeModules[`MLRN${part}Module`] = {}

for (const method of ['requireNativeModule', 'requireOptionalNativeModule']) {
  const fromPreset = core[method]
  core[method] = (name: string) => {
    if (absent.includes(name)) return null
    return names.includes(name) ? nativeModules[name] : fromPreset(name)
  }
}

// by which Reanimated knows what it watches
const { ScrollView } = require('react-native')
ScrollView.prototype.getScrollableNode.mockReturnValue(1)

Object.assign(globalThis, {
  IS_REACT_ACT_ENVIRONMENT: false,
  reportError: (error: unknown) => console.error(error),
  requestAnimationFrame: (draw: (time: number) => void) => setTimeout(() => draw(performance.now()), 16),
})
process.env.EXPO_ROUTER_IMPORT_MODE = 'sync'
