import ReactNativeEnvironment from '@react-native/jest-preset/jest/react-native-env.js'
import sqlite3InitModule from '@sqlite.org/sqlite-wasm'

/** A phone has its SQLite outside the app's JavaScript, ready before the first line runs. */
export default class PhoneEnvironment extends ReactNativeEnvironment {
  async setup() {
    await super.setup()
    this.global.sqlite3 = await sqlite3InitModule()
    this.global.WebSocket = class {
      addEventListener() {}
    }
  }
}
