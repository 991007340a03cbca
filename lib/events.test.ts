import { expect, test } from 'vitest'
import { emit, on } from './events'

test('a listener hears its event once, and no more after it has unsubscribed', () => {
  const heard: string[] = []
  const listener = () => heard.push('srs')
  const off = on('srs-changed', listener)
  on('srs-changed', listener)
  on('decks-changed', () => heard.push('decks'))

  emit('srs-changed')
  off()
  off()
  emit('srs-changed')

  expect(heard).toEqual(['srs'])
})

test('listeners that come and go during an emit count at once', () => {
  const heard: string[] = []
  on('data-cleared', () => {
    offSecond()
    on('data-cleared', () => heard.push('added'))
  })
  const offSecond = on('data-cleared', () => heard.push('removed'))

  emit('data-cleared')

  expect(heard).toEqual(['added'])
})
