import { View, type ViewProps } from 'react-native'

/** Content that can be seen but not used while `on` is set: touches, screen readers and the keyboard pass it by. */
export const Inert = ({ on, ...props }: ViewProps & { on: boolean }) => (
  <View
    accessibilityElementsHidden={on}
    importantForAccessibility={on ? 'no-hide-descendants' : 'auto'}
    pointerEvents={on ? 'none' : 'auto'}
    {...props}
  />
)
