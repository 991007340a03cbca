import { useLocalSearchParams } from 'expo-router'
import { ScrollView, Text } from 'react-native'

/** As many plain texts as another screen has. */
export default function Texts() {
  const { count } = useLocalSearchParams<{ count: string }>()
  return (
    <ScrollView>
      {Array.from({ length: Number(count) }, (_, i) => (
        <Text key={i}>to learn; to study {i}</Text>
      ))}
    </ScrollView>
  )
}
