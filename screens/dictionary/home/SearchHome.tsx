import { useState } from 'react'
import { View } from 'react-native'
import { ABOUT_TITLE, type AboutSection } from '@/lib/browse/about/about'
import type { SearchResult } from '@/lib/dictionary/entry'
import { AboutSheet } from '@/screens/browse/AboutSheet'
import { makeStyles } from '@/ui/make-styles'
import { AboutLink, SectionTitle } from '@/ui/SectionTitle'
import type { HomeCards } from './home-cards'
import { HOME_CARD_WIDE, HomeCardRow, type HomeCard } from './HomeCardRow'
import { RecentWords } from './RecentWords'
import { TopicTiles } from './TopicTiles'
import { WorldMapCard } from './WorldMapCard'

type Props = { cards: HomeCards; openEntry: (entry: SearchResult) => void }

/** What the search screen shows while its box is empty. */
export function SearchHome({ cards, openEntry }: Props) {
  const styles = useStyles()
  const [about, setAbout] = useState<AboutSection>('hsk')
  const [aboutOpen, setAboutOpen] = useState(false)

  const title = (text: string, key: AboutSection) => {
    const openAbout = () => {
      setAbout(key)
      setAboutOpen(true)
    }
    return (
      <View style={styles.title}>
        <SectionTitle title={text} right={<AboutLink label={ABOUT_TITLE[key]} onPress={openAbout} />} />
      </View>
    )
  }
  const section = (text: string, key: AboutSection, sectionCards: HomeCard[], width?: number) => (
    <View>
      {title(text, key)}
      <HomeCardRow cards={sectionCards} width={width} />
    </View>
  )
  return (
    <View style={styles.home}>
      <RecentWords openEntry={openEntry} />
      {section('HSK levels', 'hsk', cards.hsk)}
      <TopicTiles title={title('Topics', 'topics')} />
      {section('Categories', 'categories', cards.categories, HOME_CARD_WIDE)}
      <WorldMapCard />
      {section('Frequency', 'frequency', cards.frequency, HOME_CARD_WIDE)}
      <AboutSheet
        visible={aboutOpen}
        section={about}
        onClose={() => setAboutOpen(false)}
        onNavigate={openEntry}
      />
    </View>
  )
}

const useStyles = makeStyles(() => ({
  home: { gap: 26, paddingVertical: 18 },
  title: { paddingHorizontal: 16 },
}))
