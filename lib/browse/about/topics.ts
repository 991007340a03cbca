import { localDay } from '@/lib/local-day'
import { allTopics } from '@/lib/topics/topics'
import type { AboutContent } from './content'

export const aboutTopics = (): AboutContent => ({
  lede: 'Topics group words by subject. Each shows one of its words on the home, a new one every day.',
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
