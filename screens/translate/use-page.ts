import { router, useIsFocused, useNavigation, useRoute } from 'expo-router'
import { useRef, useState } from 'react'
import { handToTranslatePage, takeBoxForPage, takeOpenedFromBox } from '@/lib/navigation/handoffs'
import { pushOnce } from '@/lib/navigation/push-once'
import { cancelTranslation, retryTranslation, startTranslation } from '@/lib/translation/jobs'
import { dismissKeyboard } from '@/platform/on-screen-keyboard'
import { useTwoPaneChange } from '@/ui/layout'
import { useParams } from '@/ui/use-params'
import { undeletedEntry, useExistingEntry } from './undeleted-entry'

/** Where the shown translation was asked for, which is where cancelling it leads back to. */
type Origin = { kind: 'box' } | { kind: 'page'; before?: string } | null

/** The page of one translation: what its box holds, and what can be done there. */
export function usePage() {
  const { id = '' } = useParams<'id'>()
  const entry = useExistingEntry(id)
  const beneath = useRouteBeneath()
  const [box, setBox] = useState(() => {
    const text = takeBoxForPage(id)
    return { text: text ?? entry?.input ?? '', isTyped: text !== undefined && text !== entry?.input }
  })
  const [opened] = useState<Origin>(() => (takeOpenedFromBox(id) ? { kind: 'box' } : null))
  const origin = useRef(opened)
  // what was cancelled is gone before its page is
  const [leaving, setLeaving] = useState<string>()

  const fill = (text: string) => setBox({ text, isTyped: false })
  const show = (id: string) => router.setParams({ id })

  const translate = (text: string) => {
    if (entry?.input === text.trim()) return
    const started = startTranslation(text)
    if (!started) return
    dismissKeyboard()
    if (started === id) return
    origin.current = { kind: 'page', before: id }
    fill(text)
    show(started)
  }

  const isFocused = useIsFocused()
  useTwoPaneChange((isTwoPane) => {
    if (!isTwoPane || !entry || !isFocused || beneath()?.name !== 'translate') return
    handToTranslatePage({ pane: id, paneText: box.text })
    router.back()
  })

  return {
    id,
    entry,
    isLeaving: leaving === id,
    box: box.text,
    type: (text: string) => setBox({ text, isTyped: true }),
    translate,
    retry() {
      if (!entry) return
      if (!box.isTyped) fill(entry.input)
      origin.current = { kind: 'page' }
      retryTranslation(entry)
    },
    cancel() {
      if (!entry) return
      const from = origin.current
      origin.current = null
      cancelTranslation(id)
      const left = undeletedEntry(id)
      if (left?.result) return
      const before = from?.kind === 'page' ? undeletedEntry(from.before) : null
      if (before) {
        setLeaving(id)
        setBox({ ...box, isTyped: true })
        return show(before.id)
      }
      if (left && from?.kind !== 'box') return
      setLeaving(id)
      if (from?.kind === 'box' && beneath()?.name === 'translate')
        handToTranslatePage({ text: box.text.trim() ? box.text : entry.input })
      goBack()
    },
    suggest(text: string) {
      fill(text)
      translate(text)
    },
    openPhoto(scanId: string) {
      const { name, params } = beneath() ?? {}
      const isBeneath = name === 'scan/[id]' && (params as { id?: string } | undefined)?.id === scanId
      if (isBeneath) router.back()
      else pushOnce(`/scan/${scanId}`)
    },
    startAnew() {
      dismissKeyboard()
      handToTranslatePage({ text: '' })
      if (router.canDismiss()) router.dismissAll()
      else router.replace('/translate')
    },
  }
}

export const goBack = () => (router.canGoBack() ? router.back() : router.replace('/translate'))

/** Tells which screen this one covers. */
function useRouteBeneath() {
  const navigation = useNavigation()
  const { key } = useRoute()
  return () => {
    const routes = navigation.getState()?.routes ?? []
    return routes[routes.findIndex((route) => route.key === key) - 1]
  }
}
