import { useNavigation } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { AppState } from 'react-native'
import { on, type AppEvent } from '@/lib/events'
import { studyDayStart } from '@/lib/srs-scheduler'

const STUDY_AND_DECKS: AppEvent[] = ['srs-changed', 'decks-changed', 'data-cleared']

type Refreshing = {
  events?: AppEvent[]
  /** It tells what is due today, and begins anew with each study day. */
  isDaily?: boolean
}

/** What a study page shows, read as one and again after each change; a page that is covered waits until it is shown. */
export function useStudyData<Data>(
  read: () => Data,
  { events = STUDY_AND_DECKS, isDaily = false }: Refreshing = {},
): Data {
  const navigation = useNavigation()
  const [data, setData] = useState(read)
  const day = useRef(studyDayStart())
  const outdated = useRef(false)

  const update = useEffectEvent(() => {
    if (!navigation.isFocused()) return
    const today = studyDayStart()
    if (!outdated.current && (!isDaily || day.current === today)) return
    outdated.current = false
    day.current = today
    setData(read())
  })

  useEffect(() => {
    const changed = () => {
      outdated.current = true
      update()
    }
    const shown = () => update()
    const stopListening = [
      ...events.map((event) => on(event, changed)),
      navigation.addListener('focus', shown),
    ]
    // the phone may have slept on this page
    const appState = AppState.addEventListener('change', shown)
    return () => {
      stopListening.forEach((stop) => stop())
      appState.remove()
    }
  }, [navigation, events])
  return data
}
