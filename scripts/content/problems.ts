/** Gathers what is wrong in the texts, so that one build names it all. */
export interface Problems {
  /** Runs some work; an error becomes a problem at that place. */
  at(place: string, work: () => void): void
  throwIfAny(): void
}

export function collectProblems(): Problems {
  const found: string[] = []
  return {
    at(place, work) {
      try {
        work()
      } catch (error) {
        found.push(`${place}: ${(error as Error).message}`)
      }
    },
    throwIfAny() {
      if (found.length > 0) throw new Error(`The texts in content/ need mending:\n${found.join('\n')}`)
    },
  }
}
