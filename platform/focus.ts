import type { View, ViewProps } from 'react-native'

/** Gives the focus back to what had it, when a screen that was covered shows again. Phones do so themselves. */
export function useReturningFocus(_screen: React.RefObject<View | null>, _shown: boolean): void {}

/** Takes the keyboard to the heading of a page or sheet that was opened with it, and back when that goes. */
export function useFocusOnPage(_page: React.RefObject<View | null>, _isOpened: boolean): void {}

/** Lets the keyboard go on here. */
export function moveFocus(_control: View | null): void {}

/** Takes the keyboard to what has opened in a part of the screen, and back to where it was opened from. */
export function useFocusOnOpened(_area: React.RefObject<View | null>, _depth: number): void {}

/** For a view whose controls are pressed while a text is being typed: they leave the text field the focus. */
export const leavesFocus: ViewProps = {}
