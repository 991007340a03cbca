/** What of the library's own half for browsers is used. */
declare module 'react-native-gesture-handler/lib/module/web/handlers/PinchGestureHandler' {
  export default class PinchGestureHandler {
    state: number
    onPointerRemove(event: unknown): void
    end(): void
    sendEvent(newState: number, oldState: number): void
  }
}
