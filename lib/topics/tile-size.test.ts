import { expect, test } from 'vitest'
import { topicTileSize } from './tile-size'

test.each([
  [559, 6, 157, 104],
  [560, 6, 86, 72],
  [400, 2, 128, 90],
  [734, 1, 239, 104],
])('a row of %i points with %i tiles', (row, tiles, width, photoHeight) =>
  expect(topicTileSize(row, tiles)).toEqual({ width, photoHeight }),
)
