import { Children, type ReactNode } from 'react'

const CHINESE = /(\p{Script=Han}+)/u
const ENGLISH = /[a-z]/i

export function markChinese(text: ReactNode): ReactNode {
  // Chinese as a whole is marked by what shows it
  if (typeof text === 'string' && !ENGLISH.test(text)) return text
  const parts = Children.toArray(text)
  if (!parts.some((part) => typeof part === 'string' && CHINESE.test(part))) return text
  return parts.map((part) =>
    typeof part !== 'string'
      ? part
      : part.split(CHINESE).map((piece, i) =>
          i % 2 === 0 ? (
            piece
          ) : (
            <span key={i} lang="zh-Hans">
              {piece}
            </span>
          ),
        ),
  )
}
