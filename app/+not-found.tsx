import { Redirect } from 'expo-router'

/** An address that is none of the app's leads to its first screen. */
export default function NotFound() {
  return <Redirect href="/" />
}
