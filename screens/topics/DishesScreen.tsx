import { useMemo, useState } from 'react'
import { Pressable } from 'react-native'
import { CUISINE_GROUPS, DISHES_PAGE } from '@/lib/topics/pages/dishes'
import type { Dish } from '@/lib/topics/dishes'
import { countGroups, inGroup, shownItems, type Listed } from '@/lib/topics/topic-page'
import { RailDivider } from '@/screens/browse/Rail'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { useOpenFromList } from '@/ui/words/navigate-to-word'
import { DishCard } from './cards'
import { CuisineChip } from './CuisineChip'
import { GroupChips, TopicFrame, type ListActions } from './TopicFrame'
import { useTopicList } from './use-topic-list'

/** The dishes, which can be narrowed down by where they come from and by their place in a meal. */
export function DishesScreen() {
  const styles = useStyles()
  const open = useOpenFromList()
  const { all, picked, sort, sortControl } = useTopicList(DISHES_PAGE)
  const [cuisine, setCuisine] = useState<string | null>(null)
  const [course, setCourse] = useState<string | null>(null)
  const cuisines = useMemo(() => countGroups(CUISINE_GROUPS, all), [all])
  const ofCuisine = useMemo(() => inGroup(CUISINE_GROUPS, all, cuisine), [all, cuisine])
  const courses = useMemo(() => countGroups(DISHES_PAGE, ofCuisine), [ofCuisine])
  const rows = useMemo(() => shownItems(DISHES_PAGE, ofCuisine, course, sort), [ofCuisine, course, sort])

  const chooseCuisine = (key: string | null) => {
    setCuisine(key)
    const stays = countGroups(DISHES_PAGE, inGroup(CUISINE_GROUPS, all, key)).some(
      ({ key }) => key === course,
    )
    if (!stays) setCourse(null)
  }
  const showAll = () => {
    setCuisine(null)
    setCourse(null)
  }
  return (
    <TopicFrame
      topic="dish"
      page={DISHES_PAGE}
      open={open}
      picked={picked}
      count={rows.length}
      sort={sortControl}
      rail={
        all.length > 0 && (
          <>
            <CuisineChip cuisines={cuisines} total={all.length} chosen={cuisine} onSelect={chooseCuisine} />
            <RailDivider />
            <GroupChips total={ofCuisine.length} groups={courses} chosen={course} onSelect={setCourse} />
          </>
        )
      }
      listKey={`${sort}|${cuisine}|${course}`}
      rows={rows}
      keyOf={({ word }) => word.id}
      renderRow={renderDish}
      rowHeight={86}
      wayOut={
        (cuisine ?? course) !== null && (
          <Pressable
            role="button"
            onPress={showAll}
            style={({ pressed }) => [styles.showAll, pressed && styles.pressed]}
          >
            <ScaledText style={styles.text}>Show all dishes</ScaledText>
          </Pressable>
        )
      }
    />
  )
}

const renderDish = (listed: Listed<Dish>, { open, file }: ListActions) => (
  <DishCard
    item={listed.item}
    word={listed.word}
    line={DISHES_PAGE.lineOf(listed)}
    onPress={open}
    onLongPress={file}
  />
)

const useStyles = makeStyles((palette) => ({
  showAll: {
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: palette.accent,
    backgroundColor: palette.accentDim,
  },
  pressed: { opacity: 0.6 },
  text: { fontSize: 14, fontWeight: '600', color: palette.accentText },
}))
