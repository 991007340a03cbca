import { distance, type Quad } from './geometry'

/** A picture as red, green, blue and opacity of each pixel, row by row. */
export interface Pixels {
  width: number
  height: number
  data: Uint8Array | Uint8ClampedArray
}

/** What a network takes and gives. */
export interface Tensor {
  data: Float32Array
  dims: readonly number[]
}

/** The most samples a side that make up one pixel of a shrunk picture. */
const MAX_SAMPLES = 4

/**
 * Straightens a part of a picture into `width` × `height` pixels. The networks want blue, green and red apart, each
 * value (0 to 1) as `shade` makes it. `paddedWidth` leaves room at the right.
 */
export function cutOut(
  picture: Pixels,
  quad: Quad,
  { width, height, paddedWidth = width }: { width: number; height: number; paddedWidth?: number },
  shade: (value: number, plane: number) => number,
): Tensor {
  const output = new Float32Array(3 * paddedWidth * height)
  const [a, b, c, d] = quad
  const shrunkBy = Math.max(distance(a, b) / width, distance(a, d) / height)
  const samples = Math.max(1, Math.min(MAX_SAMPLES, Math.round(shrunkBy)))
  const scale = 1 / (255 * samples * samples)
  const plane = paddedWidth * height
  const { data } = picture
  const [lastX, lastY, row] = [picture.width - 1, picture.height - 1, picture.width * 4]

  for (let y = 0; y < height; y++) {
    for (let x = 0; x < width; x++) {
      let [red, green, blue] = [0, 0, 0]
      for (let j = 0; j < samples; j++) {
        const down = (y + (j + 0.5) / samples) / height
        const startX = a[0] + (d[0] - a[0]) * down
        const startY = a[1] + (d[1] - a[1]) * down
        const endX = b[0] + (c[0] - b[0]) * down
        const endY = b[1] + (c[1] - b[1]) * down
        for (let i = 0; i < samples; i++) {
          const across = (x + (i + 0.5) / samples) / width
          const u = Math.min(lastX, Math.max(0, startX + (endX - startX) * across - 0.5))
          const v = Math.min(lastY, Math.max(0, startY + (endY - startY) * across - 0.5))
          const [left, top] = [Math.floor(u), Math.floor(v)]
          const [fromRight, fromBelow] = [u - left, v - top]
          const at = top * row + left * 4
          const right = at + (left < lastX ? 4 : 0)
          const below = top < lastY ? row : 0
          const [w0, w1] = [(1 - fromRight) * (1 - fromBelow), fromRight * (1 - fromBelow)]
          const [w2, w3] = [(1 - fromRight) * fromBelow, fromRight * fromBelow]
          red += data[at]! * w0 + data[right]! * w1 + data[at + below]! * w2 + data[right + below]! * w3
          green +=
            data[at + 1]! * w0 +
            data[right + 1]! * w1 +
            data[at + below + 1]! * w2 +
            data[right + below + 1]! * w3
          blue +=
            data[at + 2]! * w0 +
            data[right + 2]! * w1 +
            data[at + below + 2]! * w2 +
            data[right + below + 2]! * w3
        }
      }
      const to = y * paddedWidth + x
      output[to] = shade(blue * scale, 0)
      output[to + plane] = shade(green * scale, 1)
      output[to + 2 * plane] = shade(red * scale, 2)
    }
  }
  return { data: output, dims: [1, 3, height, paddedWidth] }
}
