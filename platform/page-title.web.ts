import { useLayoutEffect } from 'react'
import type { Text } from 'react-native'

const APP = 'kavlo'
/** Of the pages that are shown: beside a list there is a second one. The latest names the window. */
const headings: HTMLElement[] = []

function update(): void {
  const title = headings.at(-1)?.textContent
  document.title = title ? `${title} · ${APP}` : APP
}

export function usePageTitle(heading: React.RefObject<Text | null>, shown: boolean): void {
  useLayoutEffect(() => {
    const element = heading.current as unknown as HTMLElement | null
    if (!shown || !element) return
    headings.push(element)
    update()
    return () => {
      headings.splice(headings.indexOf(element), 1)
      update()
    }
  }, [heading, shown])
  // the same page can be given another name
  useLayoutEffect(update)
}
