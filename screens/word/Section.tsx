import type { ReactNode } from 'react'
import { View } from 'react-native'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle } from '@/ui/SectionTitle'

type Props = {
  /** Left out where the content brings its own. */
  title?: string
  /** Stands at the right end of the title. */
  right?: ReactNode
  children: ReactNode
}

/** Between a section and the edges of the page. */
export const SECTION_INSET = 16

/** A part of a word's page. */
export function Section({ title, right, children }: Props) {
  const styles = useStyles()
  return (
    <View style={styles.section}>
      {title && <SectionTitle title={title} right={right} />}
      {children}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  section: {
    marginTop: 20,
    marginHorizontal: SECTION_INSET,
    paddingTop: 16,
    borderTopWidth: 1,
    borderTopColor: palette.divider,
  },
}))
