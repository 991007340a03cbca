import { LegendList } from '@legendapp/list/react-native'
import { useState } from 'react'
import { Text } from 'react-native'
import { useParams } from '@/ui/use-params'

/** A long list of plain texts, as high as the rows of a deck. */
export default function Rows() {
  const { count } = useParams<'count'>()
  const [rows] = useState(() => Array.from({ length: Number(count) }, (_, i) => `to learn; to study ${i}`))
  return (
    <LegendList
      data={rows}
      keyExtractor={(row) => row}
      renderItem={({ item }) => <Text style={{ height: 82 }}>{item}</Text>}
      recycleItems
      estimatedItemSize={82}
      style={{ flex: 1 }}
    />
  )
}
