import { useLocalSearchParams } from 'expo-router'
import { wholeNumber } from '@/lib/browse/word-lists'

/** The numbers in the address of a page; null when one of them is missing. */
export function useNumbers<Name extends string>(...names: Name[]): Record<Name, number> | null {
  const params = useLocalSearchParams<Record<string, string>>()
  const numbers = names.map((name) => [name, wholeNumber(params[name])] as const)
  if (numbers.some(([, number]) => number === undefined)) return null
  return Object.fromEntries(numbers) as Record<Name, number>
}
