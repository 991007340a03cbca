import { ScrollView, Text } from 'react-native'
import { useParams } from '@/ui/use-params'

/** As many plain texts as another screen has. */
export default function Texts() {
  const { count } = useParams<'count'>()
  return (
    <ScrollView>
      {Array.from({ length: Number(count) }, (_, i) => (
        <Text key={i}>to learn; to study {i}</Text>
      ))}
    </ScrollView>
  )
}
