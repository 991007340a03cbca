import { memo, useCallback, useMemo, useState } from 'react'
import { Pressable } from 'react-native'
import { PEOPLE_PAGE, peopleRows, type PeopleRow } from '@/lib/topics/pages/people'
import type { Person } from '@/lib/topics/people'
import { allowPersonPhotos } from '@/lib/topics/person-photos'
import { countGroups, shownItems } from '@/lib/topics/topic-page'
import { useFontScale } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { AVATAR_SIZE, PersonAvatar } from '@/ui/photos/PersonAvatar'
import { ITEM_LINES, ItemLines } from '@/ui/topics/ItemLines'
import { useOpenFromList } from '@/ui/words/navigate-to-word'
import { ListHeading } from './ListHeading'
import { CARD_GAP, type CardProps } from './TopicCard'
import { GroupChips, TopicFrame, type ListActions } from './TopicFrame'
import { useTopicList } from './use-topic-list'

const PADDING = 10

/** The people, by default under the centuries in which they lived. */
export function PeopleScreen() {
  const open = useOpenFromList()
  const { s } = useFontScale()
  const { all, picked, sort, sortControl } = useTopicList(PEOPLE_PAGE)
  // a press on the chip that is on leads back to the first rows as well
  const [{ group, presses }, setGroup] = useState<{ group: string | null; presses: number }>({
    group: null,
    presses: 0,
  })
  const groups = useMemo(() => countGroups(PEOPLE_PAGE, all), [all])
  const people = useMemo(() => shownItems(PEOPLE_PAGE, all, group, sort), [all, group, sort])
  const rows = useMemo(() => peopleRows(people, sort), [people, sort])
  const personHeight = Math.max(AVATAR_SIZE, s(ITEM_LINES.name) + s(ITEM_LINES.line)) + 2 * PADDING + 2
  const headingHeight = 4 + s(18) + 8
  const railHeight = 12 + 7 + s(17) + 7 + 12 + 1
  const renderRow = useCallback(
    (row: PeopleRow, { open, file }: ListActions) =>
      'heading' in row ? (
        <ListHeading text={row.heading} height={headingHeight} />
      ) : (
        <PersonRow
          item={row.item}
          word={row.word}
          line={PEOPLE_PAGE.lineOf(row)}
          height={personHeight}
          onPress={open}
          onLongPress={file}
        />
      ),
    [personHeight, headingHeight],
  )
  return (
    <TopicFrame
      topic="person"
      page={PEOPLE_PAGE}
      open={open}
      picked={picked}
      count={people.length}
      isBare={all.length === 0}
      sort={sortControl}
      rail={
        all.length > 0 && (
          <GroupChips
            total={all.length}
            groups={groups}
            chosen={group}
            onSelect={(group) => setGroup(({ presses }) => ({ group, presses: presses + 1 }))}
          />
        )
      }
      railHeight={railHeight}
      listKey={`${presses}`}
      topKey={sort}
      rows={rows}
      keyOf={(row) => ('heading' in row ? row.heading : row.word.id)}
      kindOf={(row) => ('heading' in row ? 'heading' : 'person')}
      renderRow={renderRow}
      rowHeight={personHeight + CARD_GAP}
      heightOf={(row) => ('heading' in row ? headingHeight : personHeight + CARD_GAP)}
      onLookedAt={allowPhoto}
    />
  )
}

function allowPhoto(row: PeopleRow): void {
  if ('item' in row) allowPersonPhotos([row.item.entry])
}

const PersonRow = memo(function PersonRow(props: CardProps<Person> & { height: number }) {
  const { item, word, line, height, onPress, onLongPress } = props
  const styles = useStyles()
  return (
    <Pressable
      role="button"
      onPress={() => onPress(word)}
      onLongPress={() => onLongPress(word)}
      style={({ pressed }) => [styles.card, { height }, pressed && styles.pressed]}
    >
      <PersonAvatar person={item} />
      <ItemLines word={word} line={line} />
    </Pressable>
  )
})

const useStyles = makeStyles((palette) => ({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 16,
    marginBottom: CARD_GAP,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  pressed: { opacity: 0.6 },
}))
