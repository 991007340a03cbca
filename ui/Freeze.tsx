import { Suspense, use, type ReactNode } from 'react'

const never = new Promise<never>(() => {})

/**
 * While `freeze` is set, its children keep their state but neither show nor render. Metro gives this to libraries
 * in place of the package `react-freeze`, whose way to wait React 19 tries again without end:
 * https://github.com/software-mansion/react-freeze/pull/39
 */
export function Freeze({ freeze, children }: { freeze: boolean; children: ReactNode }) {
  return (
    <Suspense>
      <Waiting on={freeze}>{children}</Waiting>
    </Suspense>
  )
}

function Waiting({ on, children }: { on: boolean; children: ReactNode }) {
  if (on) use(never)
  return children
}
