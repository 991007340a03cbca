import type { FlashcardSettings } from '@/lib/study/flashcard-settings'
import { OptionGroup } from './OptionGroup'
import { PillRow, type Choice } from './PillRow'
import { roundRows } from './RoundRows'
import { OptionSwitch } from './OptionSwitch'

const SCRIPTS: Choice<FlashcardSettings['strokeScript']>[] = [
  ['simplified', 'Simplified', 'Simplified script'],
  ['traditional', 'Traditional', 'Traditional script'],
]

const AUDIO: Choice<FlashcardSettings['strokeAudio']>[] = [
  ['off', 'Off', 'No automatic audio'],
  ['before', 'Before', 'Before you draw'],
  ['after', 'After', 'After you draw'],
]

const LENIENCY: Choice<FlashcardSettings['strokeLeniency']>[] = [
  ['strict', 'Strict', 'Grading strictness'],
  ['normal', 'Normal', 'Grading strictness'],
  ['lenient', 'Easy', 'Grading strictness'],
]

const hint = (misses: number): Choice<number> =>
  misses === 0
    ? [0, 'Never', 'No hints shown']
    : [misses, String(misses), `Show hint after ${misses} wrong ${misses === 1 ? 'attempt' : 'attempts'}`]

const HINTS = [1, 2, 3, 5, 0].map(hint)

export function StrokeOptions({ s }: { s: FlashcardSettings }) {
  const { strokeHintAfter } = s
  const isListed = HINTS.some(([misses]) => misses === strokeHintAfter)
  return (
    <>
      <OptionGroup title="Round">
        {roundRows(s)}
        <PillRow
          label="Characters"
          value={s.strokeScript}
          choices={SCRIPTS}
          onChange={s.setStrokeScript}
          prefix="Tap to switch"
        />
      </OptionGroup>
      <OptionGroup title="Audio">
        <PillRow
          label="Auto-play audio"
          value={s.strokeAudio}
          choices={AUDIO}
          off="off"
          onChange={s.setStrokeAudio}
        />
      </OptionGroup>
      <OptionGroup title="While drawing">
        <OptionSwitch
          label="Show grid"
          description="Guide lines for character proportions"
          value={s.strokeGrid}
          onChange={s.setStrokeGrid}
        />
        <OptionSwitch
          label="Show outline"
          description="Faint character shape as a tracing guide"
          value={s.strokeOutline}
          onChange={s.setStrokeOutline}
        />
        <OptionSwitch
          label="Show character"
          description="Turn off to write from memory"
          value={s.strokeShowHanzi}
          onChange={s.setStrokeShowHanzi}
        />
        <OptionSwitch
          label="Show pinyin"
          description="Display pronunciation while drawing"
          value={s.strokePinyin}
          onChange={s.setStrokePinyin}
        />
        <OptionSwitch
          label="Show meaning"
          description="Display English meaning while drawing"
          value={s.strokeMeaning}
          onChange={s.setStrokeMeaning}
        />
        <OptionSwitch
          label="Show stroke count"
          description="Number of strokes before drawing"
          value={s.showStrokeCount}
          onChange={s.setShowStrokeCount}
        />
      </OptionGroup>
      <OptionGroup title="Grading">
        <PillRow
          label="Stroke leniency"
          value={s.strokeLeniency}
          choices={LENIENCY}
          onChange={s.setStrokeLeniency}
        />
        <PillRow
          label="Hint after misses"
          value={strokeHintAfter}
          choices={isListed ? HINTS : [...HINTS, hint(strokeHintAfter)]}
          off={0}
          onChange={s.setStrokeHintAfter}
        />
      </OptionGroup>
    </>
  )
}
