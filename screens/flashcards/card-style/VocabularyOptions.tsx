import type { FlashcardSettings } from '@/lib/study/flashcard-settings'
import { OptionGroup } from './OptionGroup'
import { PillRow, type Choice } from './PillRow'
import { PresetSection } from './PresetSection'
import { roundRows } from './RoundRows'
import { OptionSwitch } from './OptionSwitch'

const DIRECTIONS: Choice<FlashcardSettings['direction']>[] = [
  ['cn-en', '中→EN', 'Chinese first'],
  ['en-cn', 'EN→中', 'English first'],
  ['mixed', 'Mixed', 'Varies per card'],
]

const PINYIN: Choice<FlashcardSettings['pinyinFront']>[] = [
  ['off', 'Off', 'Hidden until the flip'],
  ['word', 'Word', 'Word pinyin up front'],
  ['both', 'Word+ex.', 'Word and sentence'],
]

const EXAMPLES: Choice<FlashcardSettings['exampleMode']>[] = [
  ['off', 'Off', 'No example shown'],
  ['back', 'On back', 'Revealed on the flip'],
  ['front', 'On front', 'Sentence up front'],
]

const AUTO_PLAY: Choice<FlashcardSettings['autoPlayWord']>[] = [
  ['off', 'Off', 'No automatic audio'],
  ['flip', 'On flip', 'Plays after the flip'],
  ['front', 'On card', 'As the card appears'],
]

export function VocabularyOptions({ s, isReview }: { s: FlashcardSettings; isReview?: boolean }) {
  const noExample = s.exampleMode === 'off'
  return (
    <>
      <PresetSection settings={s} />
      <OptionGroup title="On the card">
        <PillRow label="Card direction" value={s.direction} choices={DIRECTIONS} onChange={s.setDirection} />
        <PillRow
          label="Pinyin on front"
          value={s.pinyinFront}
          choices={PINYIN}
          off="off"
          onChange={s.setPinyinFront}
        />
        <PillRow
          label="Example sentence"
          value={s.exampleMode}
          choices={EXAMPLES}
          off="off"
          onChange={s.setExampleMode}
        />
        <OptionSwitch
          label="Randomize example"
          description="Pick a different example each round"
          value={s.randomizeExample}
          onChange={s.setRandomizeExample}
          dimmed={noExample}
        />
        <OptionSwitch
          label="Show traditional"
          description="Traditional alongside simplified"
          value={s.showTraditional}
          onChange={s.setShowTraditional}
        />
        <OptionSwitch
          label="Show measure word"
          description="Display the classifier (一个, 一本, etc.)"
          value={s.showMeasureWord}
          onChange={s.setShowMeasureWord}
        />
      </OptionGroup>
      <OptionGroup title="Audio">
        <PillRow
          label="Auto-play word"
          value={s.autoPlayWord}
          choices={AUTO_PLAY}
          off="off"
          onChange={s.setAutoPlayWord}
        />
        <PillRow
          label="Auto-play example"
          value={s.autoPlayExample}
          choices={AUTO_PLAY}
          off="off"
          onChange={s.setAutoPlayExample}
          dimmed={noExample}
        />
      </OptionGroup>
      <OptionGroup title="Round">{roundRows(s, isReview)}</OptionGroup>
    </>
  )
}
