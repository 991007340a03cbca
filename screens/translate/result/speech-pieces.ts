import { splitForTts, TTS_MAX_CHARS } from '@/lib/audio/speech-sequence'
import { hasCjk, type TranslationRow } from '@/lib/translation/result'

/** The Chinese of these rows in pieces that can be read aloud, none of which joins two rows. */
export const speechPieces = (rows: TranslationRow[]): string[] =>
  rows.flatMap(({ zh }) => {
    if (!hasCjk(zh)) return []
    // as it stands, or it wouldn't light up while it is read
    return zh.length <= TTS_MAX_CHARS ? [zh] : splitForTts(zh)
  })
