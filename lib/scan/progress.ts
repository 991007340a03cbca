const PAUSE_MS = 250

/** Writes what is arriving now and then, instead of with every piece. */
export function createProgress(write: () => void) {
  let timer: ReturnType<typeof setTimeout> | undefined
  return {
    /** There is something new. */
    note() {
      timer ??= setTimeout(() => {
        timer = undefined
        write()
      }, PAUSE_MS)
    },
    /** What isn't written by now never will be. */
    stop() {
      clearTimeout(timer)
      timer = undefined
    },
  }
}
