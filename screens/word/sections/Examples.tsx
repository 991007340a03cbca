import { View } from 'react-native'
import type { WordExample } from '@/lib/dictionary/entry'
import { makeStyles } from '@/ui/make-styles'
import { ExampleCard } from '@/ui/words/examples/ExampleCard'
import { ExampleSwitches, useExampleSwitches } from '@/ui/words/examples/ExampleSwitches'
import type { PageActions } from '../page-actions'
import { Section } from '../Section'

type Props = { examples: WordExample[]; selectWord: PageActions['selectWord'] }

export function Examples({ examples, selectWord }: Props) {
  const styles = useStyles()
  const switches = useExampleSwitches()
  const { showPinyin, showTranslation } = switches
  return (
    <Section title="Examples" right={<ExampleSwitches {...switches} />}>
      <View style={styles.list}>
        {examples.map((example) => (
          <ExampleCard
            key={example.zh}
            example={example}
            showPinyin={showPinyin}
            showTranslation={showTranslation}
            onNavigate={selectWord}
          />
        ))}
      </View>
    </Section>
  )
}

const useStyles = makeStyles(() => ({ list: { gap: 12 } }))
