import { wholeNumber } from '@/lib/browse/word-lists'
import { useParams } from '@/ui/use-params'

/** The numbers in the address of a page; null when one of them is missing. */
export function useNumbers<Name extends string>(...names: Name[]): Record<Name, number> | null {
  const params = useParams<Name>()
  const numbers = names.map((name) => [name, wholeNumber(params[name])] as const)
  if (numbers.some(([, number]) => number === undefined)) return null
  return Object.fromEntries(numbers) as Record<Name, number>
}
