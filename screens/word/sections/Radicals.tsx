import { View } from 'react-native'
import { pushOnce } from '@/lib/navigation/push-once'
import type { Word } from '@/lib/dictionary/entry'
import type { RadicalCard, RadicalForm } from '@/lib/word/radical-cards'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { TitleTextLink } from '@/ui/SectionTitle'
import { MiniHanzi } from '@/ui/words/MiniHanzi'
import { RadicalPicture } from '@/ui/words/RadicalPicture'
import { TappableText } from '@/ui/words/TappableText'
import type { PageActions } from '../page-actions'
import { Section } from '../Section'
import { SectionCard } from './SectionCard'
import { ListRow } from './ListRow'
import { SmallTag } from './SmallTag'

const capitalized = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

/** The radicals that a character is, or is a form of. */
export function Radicals({ cards, actions }: { cards: RadicalCard[]; actions: PageActions }) {
  const styles = useStyles()
  if (cards.length === 0) return null
  return (
    <Section title="Radical">
      <View style={styles.list}>
        {cards.map(({ radical, info, forms }) => (
          <SectionCard key={radical.id}>
            <View style={styles.row}>
              <ScaledText style={styles.name}>{capitalized(info.name) || radical.simplified}</ScaledText>
              <SmallTag text={`Kangxi #${info.number}`} />
            </View>
            {!!info.description && (
              <TappableText
                text={info.description}
                onNavigate={actions.selectWord}
                style={styles.description}
              />
            )}
            {forms.length > 1 && (
              <>
                <ScaledText style={styles.subtitle}>Forms</ScaledText>
                {forms.map((form) => (
                  <FormRow
                    key={form.char}
                    form={form}
                    onPress={() => actions.openCharacterPopup(form.char)}
                  />
                ))}
              </>
            )}
          </SectionCard>
        ))}
      </View>
    </Section>
  )
}

function FormRow({ form, onPress }: { form: RadicalForm; onPress: () => void }) {
  const styles = useStyles()
  const { char, pinyin, position, count, isCurrent } = form
  const isDefault = position === 'default'
  return (
    <ListRow
      picture={<MiniHanzi char={char} size={44} allOrange={isDefault} />}
      char={char}
      pinyin={pinyin}
      onPress={isCurrent ? undefined : onPress}
    >
      <SmallTag text={capitalized(position)} accent={isDefault} />
      <ScaledText style={styles.count}>
        <ScaledText style={styles.number}>{count.toLocaleString()}</ScaledText> characters
      </ScaledText>
    </ListRow>
  )
}

/** The commonest characters that hold a radical in the form that the page is about. */
export function UsedInCharacters({
  word,
  cards,
  actions,
}: {
  word: Word
  cards: RadicalCard[]
  actions: PageActions
}) {
  const styles = useStyles()
  return cards.map(({ radical: { simplified }, usedIn }) => {
    if (!usedIn) return null
    const { total, form, characters } = usedIn
    const openAll = () =>
      pushOnce(`/radical?char=${encodeURIComponent(simplified)}&form=${encodeURIComponent(word.simplified)}`)
    return (
      <Section
        key={simplified}
        title={cards.length > 1 ? `Used in · ${simplified}` : 'Used in'}
        right={
          total > characters.length && (
            <TitleTextLink text={`View all ${total.toLocaleString()} →`} onPress={openAll} />
          )
        }
      >
        <SectionCard>
          <ScaledText style={styles.shown}>
            Showing {characters.length} of {total.toLocaleString()} · {form}
          </ScaledText>
          {characters.map((entry) => (
            <ListRow
              key={entry.id}
              picture={<RadicalPicture entry={entry} form={word.simplified} radical={simplified} />}
              char={entry.simplified}
              pinyin={entry.pinyin}
              onPress={() => actions.openEntryPopup(entry.id)}
            >
              <ScaledText numberOfLines={1} style={styles.meaning}>
                {entry.definitions.slice(0, 2).join(' · ')}
              </ScaledText>
            </ListRow>
          ))}
        </SectionCard>
      </Section>
    )
  })
}

const useStyles = makeStyles((palette) => ({
  list: { gap: 8 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  name: { flexShrink: 1, fontSize: 18, fontWeight: '600', color: palette.text },
  description: { marginTop: 6, fontSize: 15, lineHeight: 22, color: palette.textSecondary },
  subtitle: { marginTop: 12, marginBottom: 2, fontSize: 13, fontWeight: '600', color: palette.textMuted },
  count: { fontSize: 13, color: palette.textMuted },
  number: { fontWeight: '600', color: palette.text },
  shown: { marginBottom: 4, fontSize: 13, color: palette.textMuted },
  meaning: { flex: 1, fontSize: 14, lineHeight: 20, color: palette.textSecondary },
}))
