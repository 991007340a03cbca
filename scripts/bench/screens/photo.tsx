import { lazy, Suspense } from 'react'
import { loadDrawing } from '@/platform/drawing'

const LongPage = lazy(async () => {
  await loadDrawing()
  return import('../long-page')
})

export default function Photo() {
  return (
    <Suspense>
      <LongPage />
    </Suspense>
  )
}
