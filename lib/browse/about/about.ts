import { aboutCategories } from './categories'
import type { AboutContent } from './content'
import { aboutFrequency } from './frequency'
import { aboutHsk } from './hsk'
import { aboutTopics } from './topics'

/** One way in which the dictionary groups its words. */
export type AboutSection = 'hsk' | 'categories' | 'frequency' | 'topics'

export const ABOUT_TITLE: Record<AboutSection, string> = {
  hsk: 'About HSK levels',
  categories: 'About categories',
  frequency: 'About frequency',
  topics: 'About topics',
}

/** The list that the reader comes from: its row stands out in the diagram. */
export type AboutFocus =
  | { section: 'hsk'; level: number }
  | { section: 'frequency'; from: number; to: number }
  | { section: 'categories'; key: string }

/**
 * What a sheet tells, with the numbers of the installed dictionary. `hasIntroduction`: the sheet begins with lines
 * about one list. A word that an example needs and the dictionary lacks takes its sentence with it.
 */
export function aboutContent(
  section: AboutSection,
  focus?: AboutFocus,
  hasIntroduction = false,
): AboutContent {
  if (section === 'hsk') return aboutHsk(focus?.section === 'hsk' ? focus.level : undefined, hasIntroduction)
  if (section === 'frequency') return aboutFrequency(focus?.section === 'frequency' ? focus : undefined)
  if (section === 'topics') return aboutTopics()
  return aboutCategories(focus?.section === 'categories' ? focus.key : undefined)
}
