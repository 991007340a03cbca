import { LinkedAccountScreen } from '@/screens/account/LinkedAccountScreen'
import { useParams } from '@/ui/use-params'

export default function LinkedAccountRoute() {
  const { provider } = useParams<'provider'>()
  return <LinkedAccountScreen provider={provider === 'google' ? 'google' : 'apple'} />
}
