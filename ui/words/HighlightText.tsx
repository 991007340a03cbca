import { gluePinyin, keepsTogether } from '@/lib/dictionary/line-breaks'
import { splitAtMatch } from '@/lib/search/highlight'
import { markChinese } from '@/platform/mark-chinese'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'

type Props = { text: string; query?: string; isPinyin?: boolean }

/** A text, with `query` underlined where it stands in it. */
export function HighlightText({ text, query = '', isPinyin = false }: Props) {
  const styles = useStyles()
  const shown = (part: string) => (isPinyin && keepsTogether(text) ? gluePinyin(part) : markChinese(part))
  const parts = splitAtMatch(text, query)
  if (!parts) return shown(text)
  const [before, match, after] = parts
  return (
    <>
      {shown(before)}
      <ScaledText style={styles.match}>{shown(match)}</ScaledText>
      {shown(after)}
    </>
  )
}

const useStyles = makeStyles((palette) => ({
  match: { textDecorationLine: 'underline', textDecorationColor: palette.accent },
}))
