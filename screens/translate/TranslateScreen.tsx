import { ScrollView, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { pushOnce } from '@/lib/navigation/push-once'
import { useScanSource } from '@/screens/scan/use-scan-source'
import { WordDetail } from '@/screens/word/WordDetail'
import { focusedContent, useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { MasterDetail, PaneEmpty } from '@/ui/MasterDetail'
import { RecentList } from './RecentList'
import { TranslateHeader } from './TranslateHeader'
import { TranslateInputCard } from './TranslateInputCard'
import { TranslationView } from './TranslationView'
import { useHome } from './use-home'

/** The first screen of the translate tab: a box for a text, and what was translated before. */
export function TranslateScreen() {
  const styles = useStyles()
  const home = useHome()
  const { box, shown } = home
  const scan = useScanSource()
  return (
    <MasterDetail enabled={home.isTwoPane} detail={<Detail home={home} />}>
      <View style={styles.screen}>
        <TranslateHeader />
        <RecentList
          search={home.search}
          selected={shown?.id}
          onOpen={home.open}
          onDeleted={home.forget}
          top={
            <TranslateInputCard
              value={box}
              onChangeText={home.type}
              onClear={home.clear}
              onTranslate={() => home.translate(box)}
              busy={shown?.input === box.trim()}
              onCamera={scan.open}
              cameraBusy={scan.isPreparing}
            />
          }
        />
        {scan.sheet}
      </View>
    </MasterDetail>
  )
}

function Detail({ home }: { home: ReturnType<typeof useHome> }) {
  const styles = useStyles()
  const inset = useTabBarInset()
  const { top } = useSafeAreaInsets()
  const { word, shown } = home
  if (word) {
    return (
      <WordDetail
        wordKey={word}
        mode="pane"
        onSelectWord={({ id }) => home.openWord(id)}
        onBack={home.closeWord}
        onBackLongPress={home.closeWords}
      />
    )
  }
  if (!shown) return <PaneEmpty icon="language-outline" label="Translations appear here" />
  return (
    <ScrollView
      key={shown.id}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={[styles.detail, { paddingTop: 16 + top, paddingBottom: 36 + inset }]}
    >
      <TranslationView
        entry={shown}
        onRetry={home.retry}
        onCancel={home.cancel}
        onSuggestion={home.suggest}
        onOpenDictionary={home.openWord}
        onOpenPhoto={(scanId) => pushOnce(`/scan/${scanId}`)}
      />
    </ScrollView>
  )
}

const useStyles = makeStyles(() => ({
  screen: { flex: 1 },
  detail: { ...focusedContent, padding: 16 },
}))
