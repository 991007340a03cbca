import PinchGestureHandler from 'react-native-gesture-handler/lib/module/web/handlers/PinchGestureHandler'

/** Lets a pinch go on when one of its fingers leaves and comes back, as phones do. It ends with the last finger. */
export function installPinches(): void {
  const handler = PinchGestureHandler.prototype
  const end = handler.onPointerRemove
  handler.onPointerRemove = function (event) {
    const finish = this.end
    this.end = () => this.sendEvent(this.state, this.state)
    end.call(this, event)
    this.end = finish
  }
}
