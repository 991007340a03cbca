import { LegendList, type LegendListProps, type LegendListRef } from '@legendapp/list/react-native'
import { useIsFocused } from 'expo-router'
import type { Ref } from 'react'
import { Freeze } from './Freeze'

/**
 * A list that draws only the rows in view, for pages. It rests while another page covers it, as everything does on
 * phones: in a browser a covered page has no size, and a list without one finds room for row after row.
 */
export function LongList<Row>(props: LegendListProps<Row> & { ref?: Ref<LegendListRef> }) {
  return (
    <Freeze freeze={!useIsFocused()}>
      {/* rows drawn by a new function, with the colours of another theme for instance, are drawn anew */}
      <LegendList extraData={props.renderItem} {...props} />
    </Freeze>
  )
}
