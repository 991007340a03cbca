import { useLayoutEffect } from 'react'
import type { View } from 'react-native'

const APP = 'kavlo'
/** Of the pages that are shown: beside a list there is a second one. The latest names the window. */
const headers: HTMLElement[] = []

function update(): void {
  const header = headers.at(-1)
  const page = header?.parentElement?.parentElement
  // some pages have their name below the header
  const title = (header?.querySelector('h1, h2') ?? page?.querySelector('h1'))?.textContent
  // an icon in a heading is a letter of its font
  const words = title?.replace(/\p{Co}/gu, '').trim()
  document.title = words ? `${words} · ${APP}` : APP
}

export function usePageTitle(header: React.RefObject<View | null>, shown: boolean): void {
  useLayoutEffect(() => {
    const element = header.current as unknown as HTMLElement | null
    if (!shown || !element) return
    headers.push(element)
    update()
    return () => {
      headers.splice(headers.indexOf(element), 1)
      update()
    }
  }, [header, shown])
  // the same page can be given another name
  useLayoutEffect(update)
}
