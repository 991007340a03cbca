import type { ReactNode } from 'react'
import { View } from 'react-native'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'

type Props = {
  title: string
  /** Stands before the title, such as a way back. */
  before?: ReactNode
  /** Stands at the right end, such as a way out. */
  after?: ReactNode
}

/** The header row of a sheet. */
export function PickerHeader({ title, before, after }: Props) {
  const styles = useStyles()
  return (
    <View style={styles.header}>
      {before}
      <ScaledText
        role="heading"
        aria-level={2}
        numberOfLines={1}
        style={[styles.title, before != null && styles.afterButton]}
      >
        {title}
      </ScaledText>
      <View style={styles.after}>{after}</View>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingBottom: 12,
    marginBottom: 4,
    borderBottomWidth: 1,
    borderBottomColor: palette.divider,
  },
  title: { flexShrink: 1, fontSize: 16, fontWeight: '600', color: palette.text },
  afterButton: { flexGrow: 1, marginLeft: 10 },
  after: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    gap: 14,
    marginLeft: 'auto',
    paddingLeft: 10,
  },
}))
