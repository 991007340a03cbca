import type { ReactNode } from 'react'
import { ScrollView, View } from 'react-native'
import { focusedContent } from './layout'
import { makeStyles } from './make-styles'
import { PageHeader } from './PageHeader'

type Props = {
  title: string
  /** Between the parts of the page. */
  gap?: number
  children: ReactNode
}

/** A page that scrolls as a whole. A press on a button works while the keyboard is open. */
export function ScrollPage({ title, gap = 16, children }: Props) {
  const styles = useStyles()
  return (
    <View style={styles.page}>
      <PageHeader title={title} />
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={[styles.content, { gap }]}>
        {children}
      </ScrollView>
    </View>
  )
}

const useStyles = makeStyles(() => ({
  page: { flex: 1 },
  content: { ...focusedContent, padding: 16, paddingBottom: 36 },
}))
