import { useRef, useState } from 'react'
import { errorMessage } from '@/lib/dev-log'

/** For forms: runs one thing at a time and keeps what it throws, to be shown until the next attempt. */
export function useSubmission() {
  const [busy, setBusy] = useState(false)
  const [error, setError] = useState('')
  const running = useRef(false)

  const attempt = async (work: () => Promise<void>) => {
    if (running.current) return
    running.current = true
    setError('')
    setBusy(true)
    try {
      await work()
    } catch (thrown) {
      setError(errorMessage(thrown))
    } finally {
      running.current = false
      setBusy(false)
    }
  }
  return { busy, error, attempt, clearError: () => setError('') }
}

/** Ends an attempt with what is wrong with the form. */
export function demand(condition: unknown, message: string): asserts condition {
  if (!condition) throw new Error(message)
}
