import ReactNativeEnvironment from '@react-native/jest-preset/jest/react-native-env.js'
import sqlite3InitModule from '@sqlite.org/sqlite-wasm'
import initDrawing from 'canvaskit-wasm/bin/full/canvaskit.js'

/** A phone has SQLite and what draws on photos outside the app's JavaScript, ready before the first line runs. */
export default class PhoneEnvironment extends ReactNativeEnvironment {
  async setup() {
    await super.setup()
    this.global.sqlite3 = await sqlite3InitModule()
    this.global.CanvasKit = await initDrawing({})
    this.global.WebSocket = class {
      addEventListener() {}
    }
  }
}
