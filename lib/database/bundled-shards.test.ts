import { expect, test } from 'vitest'
import { bundledShards } from './bundled-shards'

test.each([
  [{ version: 'v', shards: 1 }, 'dict shards are format 1, app expects 2'],
  [{ version: 'v', shards: 2, format: 2 }, 'dict shard count mismatch: manifest 2 vs bundled 1'],
])('files that do not fit their manifest are refused: %j', (manifest, message) => {
  expect(() => bundledShards('dict', manifest, ['one.bin'])).toThrow(message)
})
