import { createRequire } from 'node:module'

const glyphs = createRequire(import.meta.url)(
  '@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/Ionicons.json',
) as Record<string, number>

export function checkIcon(name: string): void {
  if (!glyphs[name]) throw new Error(`the icon font has no ${name}`)
}
