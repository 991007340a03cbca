import { useNavigation } from 'expo-router'
import { useEffect, useEffectEvent, useRef } from 'react'
import { canPlayExample, canPlayWord, stopPlayback } from '@/lib/audio/engine'
import { playWordThenExample } from '@/lib/audio/word-then-example'
import type { CardExample, CardSpec } from '@/lib/study/card-content'
import type { FlashcardValues } from '@/lib/study/flashcard-settings'

type Side = { chineseFirst: boolean; revealed: boolean }

const canPlay = ({ zh, noAudio, clipUrl }: CardExample): boolean => !!clipUrl || canPlayExample(zh, noAudio)

/** Plays what the learner wants to hear when a card appears, and when its answer does. */
export function useAutoPlay(
  spec: CardSpec | null,
  { chineseFirst, revealed }: Side,
  settings: FlashcardValues,
) {
  const navigation = useNavigation()
  const lastFront = useRef('')

  const play = useEffectEvent(() => {
    // a round that was open when the app was closed is there again before anybody looks at it
    if (!spec || !navigation.isFocused()) return
    const { word, example } = spec
    const isBack = !revealed && lastFront.current === word.id
    lastFront.current = word.id
    if (isBack) return

    // the sound of an English question would be its answer: it waits until that shows
    const hears = (when: FlashcardValues['autoPlayWord']) =>
      revealed ? when === 'flip' || (when === 'front' && !chineseFirst) : when === 'front' && chineseFirst
    return playWordThenExample(
      hears(settings.autoPlayWord) && canPlayWord(word) ? word.id : null,
      hears(settings.autoPlayExample) && example && canPlay(example) ? example : null,
      () => navigation.isFocused(),
    )
  })
  const id = spec?.word.id
  useEffect(() => play(), [id, revealed])
  useEffect(() => stopPlayback, [])
}
