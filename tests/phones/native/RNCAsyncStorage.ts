type Done<Result> = (errors: null, result?: Result) => void

export const multiGet = (keys: string[], done: Done<[string, null][]>) =>
  done(
    null,
    keys.map((key) => [key, null]),
  )
export const multiRemove = (_keys: string[], done: Done<void>) => done(null)
