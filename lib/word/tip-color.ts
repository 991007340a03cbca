const COLORS: Record<string, string> = {
  history: '#854d0e',
  usage: '#1e40af',
  memory: '#065f46',
  culture: '#7e22ce',
  grammar: '#9f1239',
  common_mistakes: '#dc2626',
}
const OTHER = '#525252'

/** Behind the label of a usage tip, by its type, the same in both schemes. */
export const tipColor = (type: string): string => COLORS[type] ?? OTHER
