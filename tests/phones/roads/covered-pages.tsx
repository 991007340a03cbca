import { expect } from '@jest/globals'
import { router } from 'expo-router'
import { useState } from 'react'
import { Freeze } from 'react-freeze'
import { Text } from 'react-native'
import { create } from 'react-test-renderer'
import { pause, rest, test } from '../app'

test('frozen pages neither render nor keep React busy', async () => {
  let renders = 0
  let update = (_freeze: boolean) => {}
  const Page = () => <Text>{++renders}</Text>
  function Pages() {
    const [{ freeze }, set] = useState({ freeze: false })
    update = (next) => set({ freeze: next })
    return ['search', 'list', 'word'].map((name) => (
      <Freeze key={name} freeze={freeze}>
        <Page />
      </Freeze>
    ))
  }

  const asOnPhones = { createNodeMock: () => null, unstable_isConcurrent: true }
  create(<Pages />, asOnPhones)
  await pause()
  expect(renders).toBe(3)
  for (let i = 0; i < 3; i++) {
    update(true)
    await pause(200)
  }
  await rest()
  expect(renders).toBe(3)
  update(false)
  await pause()
  expect(renders).toBe(6)
})

test('many pages at once, as after a restart', async () => {
  for (const id of ['你', '我', '他', '是']) router.push({ pathname: '/word', params: { id } })
  for (let change = 0; change < 4; change++) {
    await pause(20)
    router.setParams({ change: String(change) })
  }
  await rest()
  router.dismissAll()
})
