import type { StyleProp, TextStyle } from 'react-native'
import type { AboutLine } from '@/lib/browse/about/content'
import type { SearchResult } from '@/lib/dictionary/entry'
import { tokensToZh } from '@/lib/dictionary/tokens'
import { PopupText } from '@/ui/words/PopupText'

type Props = { line: AboutLine; onWord: (word: SearchResult) => void; style?: StyleProp<TextStyle> }

export const AboutLineText = ({ line, ...props }: Props) =>
  typeof line === 'string' ? (
    <PopupText text={line} {...props} />
  ) : (
    <PopupText text={tokensToZh(line)} tokens={line} {...props} />
  )
