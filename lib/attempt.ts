import { devWarn } from './dev-log'

/** Does what may fail without harm. The log then says what went wrong, and the answer is `otherwise`. */
export function attempt<Result>(what: string, work: () => Result): Result | undefined
export function attempt<Result>(what: string, work: () => Result, otherwise: Result): Result
export function attempt<Result>(what: string, work: () => Result, otherwise?: Result): Result | undefined {
  try {
    return work()
  } catch (error) {
    devWarn(what, error)
    return otherwise
  }
}
