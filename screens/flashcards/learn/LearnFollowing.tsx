import type { ReactNode } from 'react'
import { Pressable, Text, View, type ScrollView } from 'react-native'
import { FadeOut, type AnimatedRef } from 'react-native-reanimated'
import Sortable from 'react-native-sortables'
import type { LearnMode } from '@/lib/study/follow-rules'
import { setFollowedOrder, setLearnMode, unfollowLearnList } from '@/lib/study/following'
import { followPhrase, type LearnListRow } from '@/lib/study/list-rows'
import { useTheme } from '@/lib/theme/theme'
import { DragHandle } from '@/ui/DragHandle'
import { Icon } from '@/ui/Icon'
import { LearnListBadge, listRowName } from '../LearnListBadge'
import { wordsOfList, type OpenStudyPage } from '../study-navigation'
import { toneColor, useLearnListStyles } from './learn-list-styles'
import { LearnModeSwitch } from './LearnModeSwitch'

type Props = {
  rows: LearnListRow[]
  mode: LearnMode
  /** Of the page, which scrolls while a row is dragged. */
  scrollRef: AnimatedRef<ScrollView>
  openPage: OpenStudyPage
}

/** The followed lists: their order, and how Learn goes through them. */
export function LearnFollowing({ rows, mode, scrollRef, openPage }: Props) {
  const styles = useLearnListStyles()
  const hasOrder = mode === 'sequence' && rows.length > 1

  const move = (from: number, by: -1 | 1) => {
    const ids = rows.map(idOf)
    const [id] = ids.splice(from, 1)
    ids.splice(Math.max(0, from + by), 0, id!)
    setFollowedOrder(ids)
  }
  return (
    <View style={styles.card}>
      <Sortable.Grid
        data={rows}
        keyExtractor={idOf}
        renderItem={({ item: row, index }) => (
          <FollowedRow row={row} hasDivider={index > 0} onOpen={() => openPage(wordsOfList(row.def.id))}>
            {hasOrder && (
              <Sortable.Handle>
                <DragHandle label={`Drag to reorder ${row.def.label}`} onMove={(by) => move(index, by)} />
              </Sortable.Handle>
            )}
          </FollowedRow>
        )}
        onDragEnd={({ data, fromIndex, toIndex }) => {
          if (fromIndex !== toIndex) setFollowedOrder(data.map(idOf))
        }}
        customHandle
        dragActivationDelay={0}
        overDrag="vertical"
        activeItemScale={1}
        inactiveItemOpacity={1}
        dimensionsAnimationType="worklet"
        itemExiting={FadeOut.duration(200)}
        scrollableRef={scrollRef}
      />
      {rows.length > 1 && (
        <LearnModeSwitch mode={mode} lists={[rows[0]!.def, rows[1]!.def]} onChange={setLearnMode} />
      )}
    </View>
  )
}

const idOf = ({ def }: LearnListRow): string => def.id

type RowProps = {
  row: LearnListRow
  hasDivider: boolean
  onOpen: () => void
  /** The handle. */
  children: ReactNode
}

function FollowedRow({ row, hasDivider, onOpen, children }: RowProps) {
  const palette = useTheme()
  const styles = useLearnListStyles()
  const { def } = row
  const phrase = followPhrase(row)
  return (
    <View style={[styles.row, styles.followed, hasDivider && styles.divider]}>
      <Pressable
        role="button"
        aria-label={`${def.label}, ${phrase.text}, shows its words`}
        onPress={onOpen}
        style={({ pressed }) => [styles.open, pressed && styles.pressed]}
      >
        <LearnListBadge def={def} />
        <Text numberOfLines={1} style={styles.name}>
          {listRowName(def)}
        </Text>
        <Text numberOfLines={1} style={[styles.meta, { color: toneColor(palette, phrase.tone) }]}>
          {phrase.text}
        </Text>
      </Pressable>
      <Pressable
        role="button"
        aria-label={`Stop learning ${def.label}`}
        hitSlop={{ top: 10, bottom: 10, left: 8, right: 4 }}
        onPress={() => unfollowLearnList(def.id)}
        style={({ pressed }) => [styles.action, pressed && styles.pressed]}
      >
        <Icon name="remove-circle-outline" size={22} color={palette.textFaint} />
      </Pressable>
      {children || <View style={styles.rowEnd} />}
    </View>
  )
}
