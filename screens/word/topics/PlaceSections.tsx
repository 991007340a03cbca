import { tokensToZh } from '@/lib/dictionary/tokens'
import type { Place } from '@/lib/topics/places'
import {
  placeAboutTitle,
  placeAboutTokens,
  placeAkaLead,
  placeNameTokens,
  shownAka,
} from '@/lib/topics/texts/places'
import { makeStyles } from '@/ui/make-styles'
import { AlsoCalled } from '@/ui/topics/AlsoCalled'
import { TappableText } from '@/ui/words/TappableText'
import { About, type AboutProps } from './About'

export function PlaceAbout({ item: place, selectWord }: AboutProps<Place>) {
  const styles = useStyles()
  const name = placeNameTokens(place)
  return (
    <About title={placeAboutTitle(place)} text={placeAboutTokens(place)} selectWord={selectWord}>
      {name && (
        <TappableText
          text={tokensToZh(name)}
          tokens={name}
          keepWords
          onNavigate={selectWord}
          style={styles.name}
        />
      )}
      <AlsoCalled
        names={shownAka(place)}
        meaning={({ note }) => placeAkaLead(note, place.name)}
        onNavigate={selectWord}
      />
    </About>
  )
}

const useStyles = makeStyles((palette) => ({
  name: { marginTop: 8, fontSize: 15, lineHeight: 23, color: palette.textSecondary },
}))
