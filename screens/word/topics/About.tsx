import type { ReactNode } from 'react'
import { tokensToZh, type Token } from '@/lib/dictionary/tokens'
import type { TopicItem } from '@/lib/topics/library'
import type { Phrase } from '@/lib/topics/phrase'
import type { WordSide } from '@/lib/topics/side'
import { makeStyles } from '@/ui/make-styles'
import { TappableText } from '@/ui/words/TappableText'
import type { PageActions } from '../page-actions'
import { Section } from '../Section'

/** What the section about an item is given. */
export interface AboutProps<Item> {
  item: Item
  selectWord: PageActions['selectWord']
}

/** For the section of a word with two sides, which brings a title of its own. */
export interface SideTitle {
  title?: string
  /** Stands at the right end of the title. */
  right?: ReactNode
}

type Props = Pick<AboutProps<TopicItem>, 'selectWord'> &
  SideTitle & {
    /** What kind of thing it is, in small print above the text. */
    lead?: Token[]
    /** Opens as one word. */
    phrase?: Phrase
    text: Token[]
    /** The side of the words in the text. */
    side?: WordSide
    /** Between the two. */
    above?: ReactNode
    children?: ReactNode
  }

/** A section that tells about the item of a topic. */
export function About({ title = 'About', right, lead = [], text, above, children, ...texts }: Props) {
  const styles = useStyles()
  const { phrase, side, selectWord } = texts
  return (
    <Section title={title} right={right}>
      {lead.length > 0 && (
        <TappableText
          text={tokensToZh(lead)}
          tokens={lead}
          phrase={phrase}
          onNavigate={selectWord}
          style={styles.lead}
        />
      )}
      {above}
      {text.length > 0 && (
        <TappableText
          text={tokensToZh(text)}
          tokens={text}
          side={side}
          keepWords
          onNavigate={selectWord}
          style={styles.text}
        />
      )}
      {children}
    </Section>
  )
}

const useStyles = makeStyles((palette) => ({
  lead: { marginBottom: 4, fontSize: 14, lineHeight: 21, color: palette.textMuted },
  text: { fontSize: 15, lineHeight: 23, color: palette.textSecondary },
}))
