import { View } from 'react-native'
import { followLearnList, unfollowLearnList } from '@/lib/study/following'
import { LEARN_LIST_GROUPS, type LearnListDef } from '@/lib/study/learn-lists'
import type { LearnListRow } from '@/lib/study/list-rows'
import { SectionTitle } from '@/ui/SectionTitle'
import { openStudyPage, wordsOfList, type OpenStudyPage } from '../study-navigation'
import { useLearnListStyles } from './learn-list-styles'
import { LibraryRow } from './LibraryRow'

/** Keeps the names of a group in one column, also where a badge is left out. */
const BADGE_WIDTH: Partial<Record<LearnListDef['group'], number>> = { picks: 30, types: 44, decks: 30 }

type Props = { lists: LearnListRow[]; openPage?: OpenStudyPage }

/** All lists that can be followed, in groups. */
export function LearnLibrary({ lists, openPage = openStudyPage }: Props) {
  const styles = useLearnListStyles()
  return LEARN_LIST_GROUPS.map(({ key, title }) => {
    const rows = lists.filter(({ def }) => def.group === key)
    if (rows.length === 0) return null
    return (
      <View key={key}>
        <SectionTitle title={title} />
        <View style={styles.card}>
          {rows.map((row, i) => (
            <View key={row.def.id} style={i > 0 && styles.divider}>
              <LibraryRow
                row={row}
                hasBadge={!isSameType(row.def, rows[i - 1]?.def)}
                badgeWidth={BADGE_WIDTH[key]}
                onOpen={() => openPage(wordsOfList(row.def.id))}
                onToggle={() => toggle(row)}
              />
            </View>
          ))}
        </View>
      </View>
    )
  })
}

const toggle = ({ def, state }: LearnListRow): void =>
  state ? unfollowLearnList(def.id) : followLearnList(def.id)

/** The parts of one type of words share the badge of the first. */
const isSameType = (list: LearnListDef, above: LearnListDef | undefined): boolean =>
  list.kind === 'category' && above?.kind === 'category' && list.category === above.category
