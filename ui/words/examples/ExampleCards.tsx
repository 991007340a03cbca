import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import type { WordExample } from '@/lib/dictionary/entry'
import { ExampleCard } from './ExampleCard'

type Props = { examples: WordExample[] } & Omit<ComponentProps<typeof ExampleCard>, 'example'>

/** A few example sentences, one below the other. */
export const ExampleCards = ({ examples, ...card }: Props) => (
  <View style={styles.list}>
    {examples.map((example) => (
      <ExampleCard key={example.zh} example={example} {...card} />
    ))}
  </View>
)

const styles = StyleSheet.create({ list: { gap: 12 } })
