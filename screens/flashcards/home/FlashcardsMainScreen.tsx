import { useFocusEffect } from 'expo-router'
import { useCallback, useMemo, useState } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { pushOnce } from '@/lib/navigation/push-once'
import { buildFan } from '@/lib/study/card-fan'
import { useFlashcardSettings } from '@/lib/study/flashcard-settings'
import { readFlashcardsHome, type DeckSummary, type FlashcardsHomeModel } from '@/lib/study/flashcards-home'
import { followLearnList } from '@/lib/study/following'
import { setStartMode, useStartMode } from '@/lib/study/start-mode'
import { useTheme } from '@/lib/theme/theme'
import { HeaderButton } from '@/ui/HeaderButton'
import { Icon } from '@/ui/Icon'
import { focusedContent, useLayoutMode, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { MasterDetail } from '@/ui/MasterDetail'
import { PageHeader } from '@/ui/PageHeader'
import { SectionTitle } from '@/ui/SectionTitle'
import { useBackButton } from '@/ui/use-back-button'
import { startPractice } from '../study-navigation'
import { useStudyData } from '../use-study-data'
import { DeckRow } from './DeckRow'
import { FirstListPicker } from './FirstListPicker'
import { HomeDetail } from './HomeDetail'
import { NewDeckButton } from './NewDeckButton'
import { StartCard } from './StartCard'
import { screenLinks, useHomePane, type HomeLinks } from './use-home-pane'

/** The first screen of the Flashcards tab: what to study now, and the user's decks. */
export function FlashcardsMainScreen() {
  const styles = useStyles()
  const home = useStudyData(readFlashcardsHome, { isDaily: true })
  const { isTwoPane } = useLayoutMode()
  const pane = useHomePane(home.decks)
  const links = isTwoPane ? pane.links : screenLinks
  useBackButton(() => isTwoPane && pane.back())
  return (
    <MasterDetail enabled={isTwoPane} detail={<HomeDetail pane={pane} />}>
      <Header />
      <ScrollView contentContainerStyle={[styles.body, { paddingBottom: 24 + useTabBarInset() }]}>
        {home.firstRun ? (
          <FirstListPicker
            rows={home.picks}
            onPick={({ id }) => followLearnList(id)}
            onAll={links.openLists}
          />
        ) : (
          <NextRoundCard home={home} links={links} />
        )}
        <View>
          <SectionTitle title="My Decks" right={<NewDeckButton />} />
          <Decks decks={home.decks} selected={isTwoPane ? pane.deckId : null} links={links} />
        </View>
      </ScrollView>
    </MasterDetail>
  )
}

function Header() {
  const palette = useTheme()
  return (
    <PageHeader
      title={
        <>
          <Icon name="albums-outline" size={18} color={palette.accent} /> Flashcards
        </>
      }
    >
      <HeaderButton
        icon="options-outline"
        label="Card style"
        onPress={() => pushOnce('/practice-settings')}
      />
    </PageHeader>
  )
}

function NextRoundCard({ home, links }: { home: FlashcardsHomeModel; links: HomeLinks }) {
  const mode = useStartMode() ?? home.auto
  const englishFirst = useFlashcardSettings().direction === 'en-cn'
  const { ids, view } = home[mode]
  const fan = useMemo(() => buildFan(mode, ids, englishFirst), [mode, ids, englishFirst])

  // the tab is built before it is first shown
  const [armed, setArmed] = useState(false)
  useFocusEffect(useCallback(() => setArmed(true), []))

  return (
    <StartCard
      mode={mode}
      onMode={setStartMode}
      reviewCount={home.reviewCount}
      view={view}
      fan={fan}
      armed={armed}
      onButton={() =>
        view.button.action === 'start'
          ? startPractice({ kind: mode }, { autostart: true })
          : links.openLists()
      }
      onFooter={() => links.openStudy(mode)}
    />
  )
}

type DecksProps = { decks: DeckSummary[]; selected: string | null; links: HomeLinks }

function Decks({ decks, selected, links }: DecksProps) {
  const styles = useStyles()
  if (decks.length === 0) return <NoDecks />
  return (
    <View style={styles.decks}>
      {decks.map((summary) => (
        <DeckRow
          key={summary.deck.id}
          {...summary}
          selected={summary.deck.id === selected}
          onPress={links.openDeck}
          onLongPress={links.openDeckSettings}
          onPlay={(deckId) => startPractice({ kind: 'deck', deckId }, { autostart: true })}
        />
      ))}
    </View>
  )
}

function NoDecks() {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View style={styles.noDecks}>
      <Icon name="albums-outline" size={28} color={palette.textFaint} />
      <Text style={styles.noDecksTitle}>Your own decks</Text>
      <Text style={styles.noDecksText}>
        Tap New deck to make one. Then add words with{' '}
        <Text accessibilityLabel="the deck button">
          <Icon name="albums-outline" size={14} color={palette.textMuted} />
        </Text>{' '}
        on a word page, or hold a word in any list.
      </Text>
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  body: { ...focusedContent, gap: 26, padding: 16 },
  decks: { gap: 10 },
  noDecks: {
    alignItems: 'center',
    gap: 6,
    padding: 20,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: palette.cardBorder,
    backgroundColor: palette.card,
  },
  noDecksTitle: { fontSize: 15, fontWeight: '600', color: palette.textSecondary },
  noDecksText: { fontSize: 13, lineHeight: 19, textAlign: 'center', color: palette.textMuted },
}))
