import { useEffect, useRef } from 'react'
import { ScrollView, Text, View } from 'react-native'
import { pushOnce } from '@/lib/navigation/push-once'
import { translateEntryPath } from '@/lib/translation/dictionary-link'
import { useScanSource } from '@/screens/scan/use-scan-source'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { TranslateHeader } from './TranslateHeader'
import { TranslateInputCard } from './TranslateInputCard'
import { TranslationView } from './TranslationView'
import { goBack, usePage } from './use-page'

/** A translation on a page of its own, where another text can be translated next. */
export function TranslationScreen() {
  const styles = useStyles()
  const inset = useTabBarInset()
  const page = usePage()
  const { id, entry, box, isLeaving } = page
  const scan = useScanSource()
  const scroller = useRef<ScrollView>(null)
  useEffect(() => scroller.current?.scrollTo({ y: 0, animated: false }), [id])

  return (
    <View style={styles.screen}>
      <TranslateHeader onBack={goBack} />
      {entry || isLeaving ? (
        <ScrollView
          ref={scroller}
          keyboardShouldPersistTaps="handled"
          keyboardDismissMode="on-drag"
          contentContainerStyle={[styles.content, { paddingBottom: 36 + inset }]}
        >
          <TranslateInputCard
            value={box}
            onChangeText={page.type}
            onClear={page.startAnew}
            clearLabel="New translation"
            onTranslate={() => page.translate(box)}
            busy={entry?.input === box.trim()}
            onCamera={scan.open}
            cameraBusy={scan.isPreparing}
          />
          {entry && !isLeaving && (
            <TranslationView
              key={id}
              entry={entry}
              onRetry={page.retry}
              onCancel={page.cancel}
              onSuggestion={page.suggest}
              onOpenDictionary={(entryId) => pushOnce(translateEntryPath(entryId))}
              onOpenPhoto={page.openPhoto}
            />
          )}
        </ScrollView>
      ) : (
        <View style={styles.gone}>
          <Text style={styles.goneText}>This translation was deleted.</Text>
        </View>
      )}
      {scan.sheet}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  screen: { flex: 1 },
  content: { ...focusedContent, gap: 16, padding: 16 },
  gone: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32 },
  goneText: { fontSize: 15, color: palette.textMuted },
}))
