import { useEffect, useMemo, useState } from 'react'
import { Text, View } from 'react-native'
import { showConfirm } from '@/lib/alerts'
import { devWarn } from '@/lib/dev-log'
import { formatRelativeTime } from '@/lib/relative-time'
import { deckResults, readDeckRounds, resetDeckResults } from '@/lib/study/deck-results'
import { deleteDeck, renameDeck, type Deck } from '@/lib/study/decks'
import { unfollowLearnList } from '@/lib/study/following'
import { deckListId } from '@/lib/study/learn-lists'
import { useTheme } from '@/lib/theme/theme'
import { dismissKeyboard } from '@/platform/on-screen-keyboard'
import { CardRows } from '@/ui/Card'
import { makeStyles } from '@/ui/make-styles'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { ScrollPage } from '@/ui/ScrollPage'
import { SectionTitle } from '@/ui/SectionTitle'
import { TextField } from '@/ui/TextField'
import { scoreColor } from '../score-color'
import { useDeck } from './use-deck'

type Props = {
  deckId: string
  /** Of a page that stands beside the home. */
  onBack?: () => void
}

/** The name of a deck, how its rounds went, and the way to delete it. */
export function DeckSettings({ deckId, onBack }: Props) {
  const deck = useDeck(deckId, !onBack)
  if (!deck) return null
  return (
    <ScrollPage title="Deck settings" gap={26} onBack={onBack}>
      {!deck.readOnly && <DeckName deck={deck} />}
      <Results deck={deck} />
    </ScrollPage>
  )
}

const SAVED_MS = 1500

function DeckName({ deck: { id, name } }: { deck: Deck }) {
  const styles = useStyles()
  /** Null until it is edited. */
  const [edited, setEdited] = useState<string | null>(null)
  const [savedAt, setSavedAt] = useState<number | null>(null)
  useEffect(() => {
    if (savedAt === null) return
    const timer = setTimeout(() => setSavedAt(null), SAVED_MS)
    return () => clearTimeout(timer)
  }, [savedAt])

  const wanted = edited?.trim()
  const canSave = !!wanted && wanted !== name
  const save = async () => {
    if (!canSave) return
    dismissKeyboard()
    try {
      await renameDeck(id, wanted)
    } catch (error) {
      return devWarn('rename deck failed', error)
    }
    setEdited(null)
    setSavedAt(Date.now())
  }
  return (
    <View>
      <SectionTitle title="Name" />
      <View style={styles.side}>
        <TextField
          aria-label="Deck name"
          placeholder="Deck name"
          returnKeyType="done"
          value={edited ?? name}
          onChangeText={setEdited}
          onSubmitEditing={save}
          style={styles.grow}
        />
        <PrimaryButton
          size="small"
          title="Save"
          successTitle="Saved"
          success={savedAt !== null}
          disabled={!canSave}
          onPress={save}
          style={styles.save}
        />
      </View>
    </View>
  )
}

function Results({ deck }: { deck: Deck }) {
  const styles = useStyles()
  const results = useMemo(() => deckResults(readDeckRounds(deck.id)), [deck])
  const { lastPracticed, recent, rounds } = results
  const hasResults = rounds > 0 || deck.sessionsPlayed > 0 || (deck.lastScore ?? deck.bestScore) !== undefined
  return (
    <>
      <View>
        <SectionTitle title="Results" />
        <CardRows>
          <Row label="Last practiced">
            {lastPracticed ? formatRelativeTime(lastPracticed, true) : 'Never'}
          </Row>
          <Row label="Last score">
            <Score value={results.lastScore} />
          </Row>
          <Row label="Best score">
            <Score value={results.bestScore} />
          </Row>
          <Row label="Average score">
            <Score value={results.averageScore} />
          </Row>
          <Row label="Rounds">{rounds.toLocaleString()}</Row>
        </CardRows>
      </View>
      {recent.length > 0 && (
        <View>
          <SectionTitle title="Recent rounds" />
          <CardRows>
            {recent.map(({ finishedAt, score }) => (
              <Row key={finishedAt} label={formatRelativeTime(finishedAt, true)}>
                <Score value={score} />
              </Row>
            ))}
          </CardRows>
        </View>
      )}
      <View style={styles.side}>
        <PrimaryButton
          title="Reset results"
          tone="plain"
          disabled={!hasResults}
          onPress={() => resetResults(deck.id)}
          style={styles.grow}
        />
        <PrimaryButton
          title="Delete deck"
          tone="danger"
          onPress={() => removeDeck(deck)}
          style={styles.grow}
        />
      </View>
    </>
  )
}

async function resetResults(deckId: string): Promise<void> {
  const message = 'Scores and round history for this deck are cleared. Your words stay in Review.'
  if (await showConfirm('Reset results?', message, 'Reset', { destructive: true })) resetDeckResults(deckId)
}

/** The page closes by itself when the deck is gone. */
async function removeDeck({ id, name }: Deck): Promise<void> {
  const message = 'The deck and its scores go. Words you practiced stay in Review.'
  if (!(await showConfirm(`Delete ${name}?`, message, 'Delete', { destructive: true }))) return
  try {
    unfollowLearnList(deckListId(id))
    await deleteDeck(id)
  } catch (error) {
    devWarn('delete deck failed', error)
  }
}

function Row({ label, children }: { label: string; children: React.ReactNode }) {
  const styles = useStyles()
  return (
    <View style={styles.row}>
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.value}>{children}</Text>
    </View>
  )
}

function Score({ value }: { value: number | undefined }) {
  const palette = useTheme()
  const styles = useStyles()
  if (value === undefined) return <Text style={styles.none}>None yet</Text>
  return <Text style={{ color: scoreColor(palette, value) }}>{value}%</Text>
}

const useStyles = makeStyles((palette) => ({
  side: { flexDirection: 'row', gap: 10 },
  // a browser's text field would rather push its neighbour out of the window
  grow: { flex: 1, minWidth: 0 },
  save: { minWidth: 84 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 46 },
  label: { flex: 1, fontSize: 15, color: palette.text },
  value: { fontSize: 15, fontWeight: '600', fontVariant: ['tabular-nums'], color: palette.text },
  none: { fontWeight: '400', color: palette.textMuted },
}))
