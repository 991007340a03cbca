import { useMemo } from 'react'
import { View } from 'react-native'
import type { SearchResult } from '@/lib/dictionary/entry'
import { keepPinyinTogether } from '@/lib/dictionary/line-breaks'
import { hasMapStill } from '@/lib/map/stills'
import { libraryOf, shownItem } from '@/lib/topics/entry-libraries'
import { LIBRARIES } from '@/lib/topics/libraries'
import { shownSide, type WordSide } from '@/lib/topics/side'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { MapStill } from '@/ui/map/MapStill'
import { CoverPhoto } from '@/ui/photos/CoverPhoto'

const THUMB = 40

/** What stands for a card while panels lie over it. */
export function CollapsedWord({ word, side }: { word: SearchResult; side?: WordSide }) {
  const styles = useStyles()
  const shown = useMemo(() => {
    const library = libraryOf(word)
    return shownItem(library, shownSide(library, side))
  }, [word, side])
  const photo = shown?.item.photos[0]
  const hasMap = !photo && (!shown || shown.topic === 'place') && hasMapStill(word.id)
  return (
    <View style={styles.row}>
      {photo && (
        <View style={styles.thumb}>
          <CoverPhoto library={LIBRARIES[shown.topic].page.name} photo={photo} width={THUMB} height={THUMB} />
        </View>
      )}
      {hasMap && (
        <View style={styles.thumb}>
          <MapStill entry={word.id} width={THUMB} height={THUMB} bare />
        </View>
      )}
      <ScaledText numberOfLines={1} style={styles.word}>
        {word.simplified}
        {'  '}
        <ScaledText style={styles.pinyin}>{keepPinyinTogether(word.pinyin)}</ScaledText>
      </ScaledText>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  thumb: { overflow: 'hidden', borderRadius: 8 },
  word: { flexShrink: 1, fontSize: 20, fontWeight: '600', color: palette.text },
  pinyin: { fontSize: 15, fontWeight: '400', color: palette.accentText },
}))
