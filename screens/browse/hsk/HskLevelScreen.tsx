import { ScrollView, View } from 'react-native'
import { hskAboutLines } from '@/lib/browse/about/level'
import { HSK_LEVEL_NAME, HSK_NEW_CHARACTERS } from '@/lib/hsk/about'
import { hskGrammar, hskReadCharacters, hskTasks } from '@/lib/hsk/data'
import { hskLabel } from '@/lib/hsk/labels'
import { getHskBrowseCounts } from '@/lib/hsk/word-lists'
import { BlankPage } from '@/ui/BlankPage'
import { CardRows } from '@/ui/Card'
import type { IconName } from '@/ui/Icon'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { SectionTitle } from '@/ui/SectionTitle'
import { LevelBadge } from '@/ui/words/ListBadge'
import { pushWord } from '@/ui/words/navigate-to-word'
import { AboutButton } from '../AboutButton'
import { ListBand } from '../ListBand'
import { ListNavBar } from '../ListNavBar'
import { LevelRow } from './LevelRow'
import { useHskSentences } from './use-hsk-sentences'
import { useNumbers } from './use-numbers'

/** All that a level of the syllabus asks for. */
export function HskLevelScreen() {
  const numbers = useNumbers('level')
  return numbers ? <HskLevelHome key={numbers.level} {...numbers} /> : <BlankPage />
}

function HskLevelHome({ level }: { level: number }) {
  const styles = useStyles()
  const inset = useTabBarInset()
  const label = hskLabel(level)
  const [name, pinyin] = HSK_LEVEL_NAME[level] ?? [label]
  const words = getHskBrowseCounts()[level] ?? 0
  const characters = hskReadCharacters(level).length || (HSK_NEW_CHARACTERS[level] ?? 0)
  const { sentences } = useHskSentences(level)
  const points = hskGrammar(level).length
  const tasks = hskTasks(level)
  return (
    <View style={styles.page}>
      <ListNavBar title={label}>
        <AboutButton
          title={`About ${label}`}
          place={{ section: 'hsk', level }}
          lines={() => hskAboutLines(level)}
          onNavigate={pushWord}
        />
      </ListNavBar>
      <ScrollView contentContainerStyle={{ paddingBottom: 20 + inset }}>
        <ListBand
          badge={<LevelBadge level={level} />}
          name={name}
          pinyin={pinyin}
          count={`${words.toLocaleString()} words`}
          line={`${characters.toLocaleString()} new characters`}
          onNavigate={pushWord}
        />
        <View style={styles.section}>
          <CardRows>
            <LevelRow
              icon="list-outline"
              title="Words"
              line="The word list, most common first"
              count={words}
              path={`/browse?level=${level}`}
            />
            <LevelRow
              icon="grid-outline"
              title="Characters"
              line="To read and to write at this level"
              count={characters}
              path={`/hsk-characters?level=${level}`}
            />
            <LevelRow
              icon="reader-outline"
              title="Sentences"
              line={level === 1 ? 'Made only of HSK 1 words' : `Made only of words up to ${label}`}
              count={sentences?.length}
              path={`/hsk-sentences?level=${level}`}
            />
            {points > 0 && (
              <LevelRow
                icon="extension-puzzle-outline"
                title="Grammar"
                line="Patterns explained, with examples"
                count={points}
                path={`/hsk-grammar?level=${level}`}
              />
            )}
          </CardRows>
        </View>
        {tasks.length > 0 && (
          <View style={styles.section}>
            <SectionTitle title="What you can do" />
            <CardRows>
              {tasks.map(({ icon, title, examples }, task) => (
                <LevelRow
                  key={task}
                  icon={icon as IconName}
                  title={title}
                  line={examples}
                  path={`/hsk-scene?level=${level}&task=${task}`}
                />
              ))}
            </CardRows>
          </View>
        )}
      </ScrollView>
    </View>
  )
}

const useStyles = makeStyles(() => ({
  page: { flex: 1 },
  section: { ...focusedContent, paddingTop: 20, paddingHorizontal: 16 },
}))
