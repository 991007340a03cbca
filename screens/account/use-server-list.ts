import { useEffect, useState } from 'react'
import { errorMessage } from '@/lib/dev-log'
import { alertFailure } from '@/lib/server/account'

/** A list of the server's, loaded when the page opens, from which one thing at a time can be taken away. */
export function useServerList<Item>(load: () => Promise<Item[]>) {
  const [items, setItems] = useState<Item[]>()
  const [error, setError] = useState('')
  /** What is being taken away. */
  const [busy, setBusy] = useState<string>()

  useEffect(() => {
    load().then(setItems, (thrown) => setError(errorMessage(thrown)))
  }, [load])

  const reload = async () => {
    setError('')
    await load().then(setItems, (thrown) => setError(errorMessage(thrown)))
  }
  const change = async (what: string, work: () => Promise<void>) => {
    setBusy(what)
    try {
      await work()
    } catch (thrown) {
      alertFailure('Error', errorMessage(thrown))
    } finally {
      setBusy(undefined)
    }
  }
  const drop = (gone: (item: Item) => boolean) => setItems((known) => known?.filter((item) => !gone(item)))
  return { items, error, busy, reload, change, drop }
}
