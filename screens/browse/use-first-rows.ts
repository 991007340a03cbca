import { useMemo, useState } from 'react'

const PAGE = 60

/** The first rows of a list, and a way to get more of them. Another list begins anew. */
export function useFirstRows<Row>(rows: readonly Row[]): [first: Row[], more: () => void] {
  const [asked, setAsked] = useState({ rows, count: PAGE })
  const count = asked.rows === rows ? asked.count : PAGE
  const first = useMemo(() => rows.slice(0, count), [rows, count])
  const more = () => {
    if (count < rows.length) setAsked({ rows, count: count + PAGE })
  }
  return [first, more]
}
