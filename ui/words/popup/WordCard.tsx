import { useMemo, useState } from 'react'
import { View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { keepPinyinTogether } from '@/lib/dictionary/line-breaks'
import { hskSecondLevel } from '@/lib/hsk/data'
import { hskColor } from '@/lib/hsk/labels'
import type { MapOpenSource } from '@/lib/map/opening'
import { galleryOf } from '@/lib/map/place-photos'
import { libraryOf, shownItem, type CardLibraries } from '@/lib/topics/entry-libraries'
import type { Phrase } from '@/lib/topics/phrase'
import { shownSide, type WordSide } from '@/lib/topics/side'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { usePhotoOfOtherSide } from '@/ui/photos/use-other-side'
import { BackPill } from '@/ui/sheets/panels/BackPill'
import { FilledBadge, FrequencyBadge, HskBadge, HskPairBadge, TypeBadge, VulgarBadge } from '../word-badges'
import { SpiceChip } from '../../topics/Spice'
import { TopicBadge } from '../../topics/topic-looks'
import { CardPhotos } from './CardPhotos'
import { CardToolbar } from './CardToolbar'
import { ContextMeaning } from './ContextMeaning'
import { WordCardFooter } from './WordCardFooter'
import { TopicText } from './TopicText'

export type WordCardActions = {
  /** Files the word in decks. */
  onDeck: (word: SearchResult) => void
  onWord: (word: SearchResult, side?: WordSide) => void
  onPhrase: (phrase: Phrase) => void
  onDetails: (word: SearchResult, side?: WordSide) => void
  /** Opens the map of a place. Without it the card shows none. */
  onMap?: (place: string, source: MapOpenSource) => void
}

type Props = WordCardActions & {
  word: SearchResult
  side?: WordSide
  contextMeaning?: string | null
  /** On the sheet's own card. */
  onClose?: () => void
  onOrder?: () => void
  /** Told which side was chosen. */
  onSide?: (side: WordSide) => void
  /** On a panel's card. */
  back?: { label: string; onPress: () => void }
}

/** What a card tells of a word. */
export function WordCard({ word, side: asked, contextMeaning, onClose, back, ...on }: Props) {
  const styles = useStyles()
  const library = useMemo(() => libraryOf(word), [word])
  const [picked, setPicked] = useState<WordSide>()
  const side = shownSide(library, picked ?? asked)
  usePhotoOfOtherSide(library, side)
  const shown = shownItem(library, side)
  const photos = on.onMap ? galleryOf(word, shown) : (shown?.item.photos ?? [])
  const hasPhotos = photos.length > 0
  const pickSide = (side: WordSide) => {
    setPicked(side)
    on.onSide?.(side)
  }
  const { simplified, traditional, pinyin, definitions } = word
  return (
    <View>
      {hasPhotos && (
        <CardPhotos topic={shown?.topic ?? 'place'} photos={photos} onPanel={!!back} onMap={on.onMap} />
      )}
      {back && (
        <View style={hasPhotos && styles.overPhoto}>
          <BackPill {...back} onPhoto={hasPhotos} />
        </View>
      )}
      <CardToolbar word={word} onDeck={() => on.onDeck(word)} onClose={onClose} onPhoto={hasPhotos} />
      <View style={[styles.heading, !back && !hasPhotos && styles.besideToolbar]}>
        <ScaledText role="heading" aria-level={2} numberOfLines={1} style={styles.simplified}>
          {simplified}
        </ScaledText>
        {traditional !== simplified && (
          <ScaledText numberOfLines={1} style={styles.traditional}>
            {traditional}
          </ScaledText>
        )}
      </View>
      <ScaledText numberOfLines={1} style={styles.pinyin}>
        {keepPinyinTogether(pinyin)}
      </ScaledText>
      <Badges word={word} library={library} />
      {!!contextMeaning && <ContextMeaning meaning={contextMeaning} style={styles.context} />}
      <ScaledText style={styles.definitions}>{definitions.join('; ')}</ScaledText>
      <TopicText library={library} side={side} onSide={pickSide} onWord={on.onWord} onPhrase={on.onPhrase} />
      <WordCardFooter onDetails={() => on.onDetails(word, side)} onOrder={on.onOrder} />
    </View>
  )
}

function Badges({ word, library: { isOwn, dish } }: { word: SearchResult; library: CardLibraries }) {
  const styles = useStyles()
  return (
    <View style={styles.badges}>
      {word.type && <TypeBadge type={word.type} />}
      {isOwn && <TopicBadge word={word} />}
      <Level word={word} />
      <FrequencyBadge word={word} />
      {word.vulgar && <VulgarBadge />}
      {dish && <SpiceChip dish={dish} />}
    </View>
  )
}

/** Level 0 is for words that the exams use and the syllabus doesn't list. */
function Level({ word: { id, hsk } }: { word: SearchResult }) {
  if (hsk === undefined) return null
  if (hsk === 0) return <FilledBadge text="Extra" color={hskColor(0)} />
  const second = hskSecondLevel(id)
  return second ? <HskPairBadge pair={[hsk, second.level]} size="popup" /> : <HskBadge level={hsk} />
}

const useStyles = makeStyles((palette) => ({
  overPhoto: { position: 'absolute', top: 8, left: 8 },
  heading: { flexDirection: 'row', alignItems: 'baseline', gap: 10 },
  besideToolbar: { paddingRight: 124 },
  // one that gives way by a hair already loses a character
  simplified: { flexShrink: 0, maxWidth: '100%', fontSize: 32, fontWeight: '700', color: palette.text },
  traditional: { flexShrink: 1, fontSize: 22, color: palette.textMuted },
  pinyin: { fontSize: 18, lineHeight: 26, color: palette.accentText },
  badges: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6, marginTop: 8 },
  context: { marginTop: 10 },
  definitions: { marginTop: 10, fontSize: 16, lineHeight: 23, color: palette.text },
}))
