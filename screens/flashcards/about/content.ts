import type { StudyFeature } from '@/lib/study/practice-sources'

interface StudyAboutContent {
  lede: string
  topics: StudyTopic[]
}

export interface StudyTopic {
  title: string
  body: string
  diagram?: 'modes' | 'timing' | 'round'
}

export const STUDY_ABOUT_TITLE: Record<StudyFeature, string> = {
  learn: 'How Learn works',
  review: 'How Review works',
}

export const STUDY_ABOUT: Record<StudyFeature, StudyAboutContent> = {
  learn: {
    lede: 'Learn gives you new words from the lists you follow, one round at a time.',
    topics: [
      {
        title: 'Lists',
        body: "Follow one list or several: an HSK level, the most common words, chengyu, a kavlo pick or one of your decks. Tap a list's name to see its words.",
      },
      {
        title: 'One after another or Mixed',
        body: 'With two or more lists, One after another finishes the first list before the next one starts. Drag the lists to change their order. Mixed takes one word from each list in turn.',
        diagram: 'modes',
      },
      {
        title: 'Rounds',
        body: 'A round has up to as many new words as you set in Options. Start one whenever you like, as often as you like.',
      },
      {
        title: 'After a round',
        body: 'A word counts as learned once you have answered it on a card, right or wrong. From then on Review brings it back, and Learn moves on to new words.',
      },
      {
        title: 'Changing lists',
        body: 'Add, remove or reorder lists at any time. Nothing is lost: learned words stay in Review, and a list that you follow again carries on where it was.',
      },
    ],
  },
  review: {
    lede: 'Every word you answer on a card comes back here, shortly before you would forget it.',
    topics: [
      {
        title: 'Due words',
        body: 'Each word has its own schedule. A right answer moves its next day further out: from days to weeks to months. On that day the word is due.',
        diagram: 'timing',
      },
      {
        title: 'A round',
        body: 'A round takes the words that are due today, up to the round size. With 5 due and a round of 15 you get 5. With 37 due you get 15, and the other 22 stay due for the next round.',
        diagram: 'round',
      },
      {
        title: 'Review from',
        body: 'Review from takes rounds from one list or deck only, for a test or a single chapter. The other words keep their own schedule and are still there when you go back to All words.',
      },
      {
        title: 'Missed words',
        body: 'A missed word comes back the next day. Then it moves further out again as you get it right.',
      },
      {
        title: 'Missing days',
        body: 'Nothing resets and nothing is lost. Due words stay due until you come back, and words you missed recently stay at the front for a week.',
      },
    ],
  },
}
