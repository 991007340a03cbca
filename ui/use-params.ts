// eslint-disable-next-line no-restricted-imports -- the one place that deals with all that it can give
import { useLocalSearchParams } from 'expo-router'

/**
 * What the page's address says, as one text for each name. Anybody can write an address: of a name that it repeats the
 * first value counts.
 */
export function useParams<Name extends string>(): Partial<Record<Name, string>> {
  const params: Record<string, unknown> = useLocalSearchParams()
  return Object.fromEntries(
    Object.entries(params).flatMap(([name, values]) => {
      const value: unknown = Array.isArray(values) ? values[0] : values
      return typeof value === 'string' || Number.isFinite(value) ? [[name, String(value)]] : []
    }),
  ) as Partial<Record<Name, string>>
}
