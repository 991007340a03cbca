import { StyleSheet } from 'react-native'
import type { Palette } from '@/lib/theme/palettes'
import { useTheme } from '@/lib/theme/theme'

/** Styles that follow the palette: `const useStyles = makeStyles((palette) => ({ … }))`, built once a scheme. */
export function makeStyles<Styles extends StyleSheet.NamedStyles<Styles>>(
  factory: (palette: Palette) => Styles & StyleSheet.NamedStyles<Styles>,
): () => Styles {
  const built: Partial<Record<Palette['scheme'], Styles>> = {}
  return function useStyles() {
    const palette = useTheme()
    return (built[palette.scheme] ??= StyleSheet.create(factory(palette)))
  }
}
