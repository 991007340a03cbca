import type { RadicalChar } from '@/lib/dictionary/radicals'
import { isRadicalEntry } from '@/lib/word/components'
import { MiniHanzi } from './MiniHanzi'

type Props = {
  entry: RadicalChar
  radical: string
  /** How the radical is written in the character. */
  form: string
}

/** A character in which its radical stands out. */
export function RadicalPicture({ entry, form, radical }: Props) {
  const { simplified, radicalForm, components = [] } = entry
  if (simplified === radical || simplified === radicalForm)
    return <MiniHanzi char={simplified} size={40} allOrange />
  const part = components.find(({ zh }) => zh === form) ?? components.find(({ role }) => role === 'radical')
  const isKnown = !!part?.strokes?.length
  return (
    <MiniHanzi
      char={simplified}
      size={40}
      hilite={part?.strokes}
      indexed={!isKnown && !isRadicalEntry(entry)}
    />
  )
}
