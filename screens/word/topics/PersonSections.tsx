import type { Person } from '@/lib/topics/people'
import { aboutTitle, otherNameLead, personTokens } from '@/lib/topics/texts/people'
import { AlsoCalled } from '@/ui/topics/AlsoCalled'
import { About, type AboutProps } from './About'

export const PersonAbout = ({ item: person, selectWord }: AboutProps<Person>) => (
  <About
    title={aboutTitle(person)}
    lead={personTokens(person)}
    text={person.descTokens}
    selectWord={selectWord}
  >
    <AlsoCalled
      names={person.aka}
      meaning={({ note }) => otherNameLead(note, person.name || person.entry.split('-')[0]!)}
      onNavigate={selectWord}
    />
  </About>
)
