/** Values that one screen leaves for the screen it opens. Each is read once, and none outlives the run. */

type TranslatePageHandoff = { text?: string; pane?: string; paneText?: string }

let translatePage: TranslatePageHandoff = {}
let translateNow: string | undefined
let openedFromBox: string | undefined
let boxForPage: { id: string; text: string } | undefined
let scanFromCamera: string | undefined

export function handToTranslatePage(handoff: TranslatePageHandoff): void {
  translatePage = { ...translatePage, ...handoff }
}

export function takeTranslatePageHandoff(): TranslatePageHandoff {
  const taken = translatePage
  translatePage = {}
  return taken
}

export function translateOnTranslatePage(text: string): void {
  translateNow = text
}

export function takeTranslateNow(): string | undefined {
  const taken = translateNow
  translateNow = undefined
  return taken
}

export function markOpenedFromBox(id: string): void {
  openedFromBox = id
}

export function takeOpenedFromBox(id: string): boolean {
  if (openedFromBox !== id) return false
  openedFromBox = undefined
  return true
}

export function handBoxToPage(id: string, text: string): void {
  boxForPage = { id, text }
}

export function takeBoxForPage(id: string): string | undefined {
  if (boxForPage?.id !== id) return undefined
  const { text } = boxForPage
  boxForPage = undefined
  return text
}

export function markScanFromCamera(id: string | undefined): void {
  scanFromCamera = id
}

export const isScanFromCamera = (id: string): boolean => scanFromCamera === id
