import type { SearchResult } from '@/lib/dictionary/entry'
import type { Phrase } from '@/lib/topics/phrase'
import type { WordSide } from '@/lib/topics/side'
import type { TapTarget } from '@/lib/word/tap-target'
import { ForeignWordPopup } from './ForeignWordPopup'
import { UnknownWordPopup } from './UnknownWordPopup'
import { WordPopup } from './WordPopup'

type Props = {
  target: TapTarget
  side?: WordSide
  /** Opens whole when it is what was tapped. */
  phrase?: Phrase
  /** Of a text that the dictionary lacks. */
  meaning?: string
  onClose: () => void
  onNavigate?: (word: SearchResult, side?: WordSide) => void
}

/** The card of a tapped piece of text. */
export function TargetPopup({ target, side, phrase, meaning, ...events }: Props) {
  if (target.kind === 'word') return <WordPopup word={target.entry} side={side} {...events} />
  if (target.kind === 'foreign') return <ForeignWordPopup word={target} {...events} />
  const whole = phrase?.text === target.text ? phrase : undefined
  return (
    <UnknownWordPopup
      word={target.text}
      pinyin={target.pinyin}
      contextMeaning={whole?.meaning ?? meaning}
      parts={whole?.parts}
      {...events}
    />
  )
}
