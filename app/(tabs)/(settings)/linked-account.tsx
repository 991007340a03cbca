import { useLocalSearchParams } from 'expo-router'
import { LinkedAccountScreen } from '@/screens/account/LinkedAccountScreen'

export default function LinkedAccountRoute() {
  const { provider } = useLocalSearchParams()
  return <LinkedAccountScreen provider={provider === 'google' ? 'google' : 'apple'} />
}
