import { useSyncExternalStore } from 'react'
import type { StyleProp, TextStyle } from 'react-native'
import { getPlaybackState, onPlaybackChange, type PlaybackState } from '@/lib/audio/sound'
import type { SearchResult, WordExample } from '@/lib/dictionary/entry'
import type { WordSide } from '@/lib/topics/side'
import { exampleKaraoke, type SpeechSource } from '@/lib/word/example-karaoke'
import type { Mark } from '@/lib/word/marks'
import { TappableText } from '../TappableText'
import { BesideCorner } from './BesideCorner'

type Props = {
  example: Pick<WordExample, 'zh' | 'tokens' | 'noAudio'>
  style?: StyleProp<TextStyle>
  onNavigate?: (word: SearchResult, side?: WordSide) => void
  /** Whose sound lights it up. */
  source?: SpeechSource
  /** Keeps so much of the first line's end free for buttons. */
  reserveCorner?: number
  marks?: readonly Mark[]
  markStyle?: StyleProp<TextStyle>
}

/** A sentence that lights up word by word while it is read aloud. */
export function KaraokeExampleText({ example, style, source = 'example', reserveCorner, ...text }: Props) {
  const { zh, tokens, noAudio } = example
  const playing = usePlaying(noAudio ? null : `${source}:${zh}`)
  const karaoke = playing && exampleKaraoke(playing, zh, source)
  const sentence = (style: StyleProp<TextStyle>, breakAt?: number) => (
    <TappableText
      text={zh}
      tokens={tokens}
      style={style}
      breakAt={breakAt}
      karaoke={karaoke}
      chineseLine
      {...text}
    />
  )
  if (!reserveCorner) return sentence(style)
  return (
    <BesideCorner text={zh} style={style} cornerWidth={reserveCorner}>
      {sentence}
    </BesideCorner>
  )
}

/** The state of the player while it plays this item. */
function usePlaying(key: string | null): PlaybackState | null {
  const read = () => {
    const state = getPlaybackState()
    return state.isPlaying && state.key === key ? state : null
  }
  return useSyncExternalStore(onPlaybackChange, read, read)
}
