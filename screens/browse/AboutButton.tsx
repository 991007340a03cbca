import { useState } from 'react'
import type { AboutFocus } from '@/lib/browse/about/about'
import type { AboutLine } from '@/lib/browse/about/content'
import type { SearchResult } from '@/lib/dictionary/entry'
import { HeaderButton } from '@/ui/HeaderButton'
import { AboutSheet } from './AboutSheet'

type Props = {
  title: string
  /** The list that the page shows. */
  place: AboutFocus
  /** What there is to know about it. */
  lines: () => AboutLine[]
  onNavigate: (word: SearchResult) => void
}

/** Tells about the list that a page shows. */
export function AboutButton({ title, place, lines, onNavigate }: Props) {
  const [open, setOpen] = useState(false)
  const [shown, setShown] = useState<AboutLine[]>()
  const show = () => {
    setShown(lines())
    setOpen(true)
  }
  return (
    <>
      <HeaderButton icon="information-circle-outline" label={title} onPress={show} />
      <AboutSheet
        visible={open}
        section={place.section}
        focus={place}
        title={title}
        lines={shown}
        onClose={() => setOpen(false)}
        onNavigate={onNavigate}
      />
    </>
  )
}
