import type { TranslationRow } from '@/lib/translation/result'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import type { Shown } from './shown'

type Props = Pick<Shown, 'showPinyin' | 'showEnglish'> & { row: TranslationRow }

/** What stands under a Chinese line, as far as the user wants to see it. */
export function SideLines({ row: { pinyin, en }, showPinyin, showEnglish }: Props) {
  const styles = useStyles()
  return (
    <>
      {showPinyin && pinyin !== '' && <ScaledText style={styles.pinyin}>{pinyin}</ScaledText>}
      {showEnglish && en !== '' && <ScaledText style={styles.english}>{en}</ScaledText>}
    </>
  )
}

const useStyles = makeStyles((palette) => ({
  pinyin: { fontSize: 15, lineHeight: 21, color: palette.accentText },
  english: { fontSize: 15, lineHeight: 21, color: palette.textSecondary },
}))
