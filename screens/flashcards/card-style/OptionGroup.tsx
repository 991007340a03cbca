import type { ReactNode } from 'react'
import { View } from 'react-native'
import { CardRows } from '@/ui/Card'
import { SectionTitle } from '@/ui/SectionTitle'

export const OptionGroup = ({ title, children }: { title: string; children: ReactNode }) => (
  <View>
    <SectionTitle title={title} />
    <CardRows>{children}</CardRows>
  </View>
)
