import { useEffect, useEffectEvent, useMemo, useState } from 'react'
import { View } from 'react-native'
import { readSetting, useSetting } from '@/lib/database/settings'
import { useScanSummaries, type ScanSummary } from '@/lib/scan/summaries'
import { scanIdForTranslation } from '@/lib/scan/translations'
import { useNetworkStatus } from '@/lib/server/network'
import type { TranslateEntry } from '@/lib/translate-history'
import { dictionaryEntryForInput } from '@/lib/translation/dictionary-link'
import { resumeTranslation, useAttempt } from '@/lib/translation/jobs'
import { usePartialTranslation } from '@/lib/translation/partials'
import { normalizeTranslation } from '@/lib/translation/read-result'
import { copyAllText, hasVisibleContent, type TranslationResult } from '@/lib/translation/result'
import { suggestedInput } from '@/lib/translation/suggested-input'
import { tapTarget, type TapTarget } from '@/lib/word/tap-target'
import { makeStyles } from '@/ui/make-styles'
import { useAnnounced } from '@/ui/use-announced'
import { TargetPopup } from '@/ui/words/popup/TargetPopup'
import { FailureCard } from './FailureCard'
import { LinkRow } from './LinkRow'
import { ProgressCard } from './ProgressCard'
import { TranslationBlocks } from './result/TranslationBlocks'
import { ScanThumbnail } from './ScanThumbnail'
import { Suggestion } from './Suggestion'

type Props = {
  entry: TranslateEntry
  onRetry: () => void
  onCancel: () => void
  /** Translates another text in place of this one. */
  onSuggestion: (text: string) => void
  onOpenDictionary: (entryId: string) => void
  onOpenPhoto: (scanId: string) => void
}

/** One translation: how it is getting on, and its answer as far as it is there. */
export function TranslationView({ entry, onRetry, onCancel, onSuggestion, ...links }: Props) {
  const styles = useStyles()
  const { id, input, status, error } = entry
  const unreachable = useNetworkStatus() !== 'online'
  const [showPinyin, setShowPinyin] = useLineSwitch('translate_show_pinyin', 'translate_alt_show_pinyin')
  const [showEnglish, setShowEnglish] = useLineSwitch('translate_show_english', 'translate_alt_show_meaning')
  const [target, setTarget] = useState<TapTarget | null>(null)

  const result = useShownResult(entry)
  const isPending = status === 'pending'
  const suggestion = suggestedInput(result?.legacySuggestion)
  const scan = useScanOf(id)
  const headword = useMemo(() => dictionaryEntryForInput(input), [input])
  useResume(entry, !unreachable)
  const [hasWaited, setHasWaited] = useState(isPending)
  if (isPending && !hasWaited) setHasWaited(true)
  useAnnounced(hasWaited && !isPending && result ? copyAllText(result) : null)
  return (
    <View style={styles.blocks}>
      {scan && (
        <LinkRow
          icon={<ScanThumbnail scan={scan} size={28} />}
          text={`From photo · ${scan.title || 'Scan'}`}
          label="Open the photo this came from"
          onPress={() => links.onOpenPhoto(scan.id)}
        />
      )}
      {headword && (
        <LinkRow
          icon="book-outline"
          text={`${input} in the dictionary`}
          label={`Open ${input} in the dictionary`}
          onPress={() => links.onOpenDictionary(headword)}
        />
      )}
      {isPending && <ProgressCard id={id} onCancel={onCancel} />}
      {!isPending && !result && (
        <FailureCard error={status === 'completed' ? 'parse_error' : error} onRetry={onRetry} />
      )}
      {result && (
        <TranslationBlocks
          result={result}
          entryId={id}
          streaming={isPending}
          unreachable={unreachable}
          showPinyin={showPinyin}
          showEnglish={showEnglish}
          onTogglePinyin={() => setShowPinyin(!showPinyin)}
          onToggleEnglish={() => setShowEnglish(!showEnglish)}
          onWordPress={(text, pinyin) => setTarget(tapTarget({ text, pinyin }))}
          onUseCorrected={onSuggestion}
          afterTranslation={
            suggestion && <Suggestion text={suggestion} onPress={() => onSuggestion(suggestion)} />
          }
        />
      )}
      {target && <TargetPopup target={target} onClose={() => setTarget(null)} />}
    </View>
  )
}

/** The scan that a translation was started from, if it is still there. */
function useScanOf(id: string): ScanSummary | undefined {
  const scans = useScanSummaries()
  return useMemo(() => {
    const scanId = scanIdForTranslation(id)
    return scans.find((scan) => scan.id === scanId)
  }, [scans, id])
}

/** Whether a line is shown; earlier versions kept the choice under another name. */
function useLineSwitch(
  key: 'translate_show_pinyin' | 'translate_show_english',
  olderKey: 'translate_alt_show_pinyin' | 'translate_alt_show_meaning',
) {
  const [stored, store] = useSetting(key)
  const isShown = stored ? stored !== '0' : readSetting(olderKey)
  return [isShown, (show: boolean) => store(show ? '1' : '0')] as const
}

/** What there is to show of the answer. While a new one is on its way, the old one is not shown. */
function useShownResult({ id, input, status, result }: TranslateEntry): TranslationResult | null {
  const partial = usePartialTranslation(id)
  const stored = useMemo(() => {
    const read = normalizeTranslation(result, input)
    return read && withSentences(read, input)
  }, [result, input])
  const shown = status === 'pending' ? partial : (stored ?? (status === 'completed' ? partial : null))
  return shown && hasVisibleContent(shown) ? shown : null
}

/** An answer may hold the translation as a whole and nothing else. */
function withSentences(result: TranslationResult, input: string): TranslationResult {
  const { text, pinyin } = result.translation
  if (!text || hasVisibleContent(result)) return result
  const sentence =
    result.direction === 'zh-en' ? { zh: input, pinyin: '', en: text } : { zh: text, pinyin, en: '' }
  return { ...result, sentences: [sentence] }
}

/** Goes on with what was left unfinished, when the translation is opened and when the connection is back. */
function useResume(entry: TranslateEntry, isOnline: boolean): void {
  const isRunning = useAttempt(entry.id) !== null
  const resume = useEffectEvent(() => {
    if (!isRunning) resumeTranslation(entry)
  })
  const isWaiting = isOnline && entry.status === 'pending'
  useEffect(() => {
    if (isWaiting) resume()
  }, [isWaiting])
}

const useStyles = makeStyles(() => ({ blocks: { gap: 16 } }))
