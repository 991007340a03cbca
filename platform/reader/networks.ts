import * as onnx from 'onnxruntime-web/wasm'
import type { Tensor } from './pixels'
import type { Networks } from './read-picture'

export interface ReaderFiles {
  detector: Uint8Array
  recogniser: Uint8Array
  /** The characters that the recogniser knows, one a line. */
  letters: string
  /** The engine; only a worker has to be told. */
  engine?: ArrayBuffer
}

export async function openNetworks(files: ReaderFiles): Promise<Networks> {
  onnx.env.wasm.numThreads = 1
  if (files.engine) onnx.env.wasm.wasmBinary = files.engine
  const known = files.letters.split('\n').filter(Boolean)
  return {
    detect: await openNetwork(files.detector),
    recognise: await openNetwork(files.recogniser),
    letters: ['', ...known, ' '],
  }
}

async function openNetwork(model: Uint8Array): Promise<(input: Tensor) => Promise<Tensor>> {
  const session = await onnx.InferenceSession.create(model)
  const [input, output] = [session.inputNames[0]!, session.outputNames[0]!]
  return async ({ data, dims }) => {
    const results = await session.run({ [input]: new onnx.Tensor('float32', data, dims) })
    return results[output] as onnx.TypedTensor<'float32'>
  }
}
