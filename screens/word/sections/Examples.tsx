import type { WordExample } from '@/lib/dictionary/entry'
import { ExampleCards } from '@/ui/words/examples/ExampleCards'
import { ExampleSwitches, useExampleSwitches } from '@/ui/words/examples/ExampleSwitches'
import type { PageActions } from '../page-actions'
import { Section } from '../Section'

type Props = { examples: WordExample[]; selectWord: PageActions['selectWord'] }

export function Examples({ examples, selectWord }: Props) {
  const switches = useExampleSwitches()
  const { showPinyin, showTranslation } = switches
  return (
    <Section title="Examples" right={<ExampleSwitches {...switches} />}>
      <ExampleCards
        examples={examples}
        showPinyin={showPinyin}
        showTranslation={showTranslation}
        onNavigate={selectWord}
      />
    </Section>
  )
}
