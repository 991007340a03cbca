import { makeStyles } from '@/ui/make-styles'

/** The texts of the sheets that explain something. */
export const useAboutSheetStyles = makeStyles((palette) => ({
  lede: { fontSize: 15, lineHeight: 22, color: palette.textSecondary },
  ledeNext: { marginTop: 10 },
  topic: { marginTop: 20 },
  topicTitle: { marginBottom: 4, fontSize: 14, lineHeight: 19, fontWeight: '600', color: palette.text },
  body: { fontSize: 14, lineHeight: 21, color: palette.textSecondary },
  diagram: { marginTop: 14 },
  caption: { marginBottom: 10, fontSize: 12, lineHeight: 16, color: palette.textMuted },
  dim: { opacity: 0.45 },
}))
