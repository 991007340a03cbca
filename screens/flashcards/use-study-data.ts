import { useNavigation } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { AppState } from 'react-native'
import { on, type AppEvent } from '@/lib/events'
import { studyDayStart } from '@/lib/srs-scheduler'

const CHANGES: AppEvent[] = ['srs-changed', 'decks-changed', 'data-cleared']

/**
 * What a study page shows, read as one. It is read again after each change and when a new study day has begun; a page
 * that is covered waits until it is shown.
 */
export function useStudyData<Data>(read: () => Data): Data {
  const navigation = useNavigation()
  const [data, setData] = useState(read)
  const day = useRef(studyDayStart())
  const outdated = useRef(false)

  const update = useEffectEvent(() => {
    if (!navigation.isFocused()) return
    const today = studyDayStart()
    if (!outdated.current && day.current === today) return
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
      ...CHANGES.map((event) => on(event, changed)),
      navigation.addListener('focus', shown),
    ]
    // the phone may have slept on this page
    const appState = AppState.addEventListener('change', shown)
    return () => {
      stopListening.forEach((stop) => stop())
      appState.remove()
    }
  }, [navigation])
  return data
}
