import { localDay } from '@/lib/local-day'
import { allTopics } from '@/lib/topics/topics'
import type { AboutContent } from './content'

export const aboutTopics = (): AboutContent => ({
  lede:
    "Topics group words by subject, each with photos. A topic's photo on the home is one of its words, a new one " +
    'every day.',
  topics: [
    {
      diagram: {
        kind: 'topics',
        rows: allTopics(localDay(new Date())).map(({ title, total, about }) => ({
          title,
          total,
          line: about,
        })),
      },
    },
  ],
})
