import { router, useNavigationContainerRef } from 'expo-router'
import { useEffect } from 'react'
import { Text, View } from 'react-native'
import {
  backToCameraSearch,
  useCrossTabMountSignal,
  useTabsNavigation,
  type NavigationRoot,
} from '@/lib/navigation/cross-tab'
import { isScanFromCamera } from '@/lib/navigation/handoffs'
import { keepScansGoing } from '@/lib/scan/pipeline'
import { useScan } from '@/lib/scan/store'
import { afterBackPress } from '@/platform/back-button'
import { ErrorBoundary } from '@/ui/ErrorBoundary'
import { useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'
import { PrimaryButton } from '@/ui/PrimaryButton'
import { UsagePill } from '@/ui/usage/UsagePill'
import { useBackButton } from '@/ui/use-back-button'
import { useParams } from '@/ui/use-params'
import { useSize } from '@/ui/use-size'
import { askAndDelete } from './InfoSheet'
import { ScanPage } from './ScanPage'

const PADDING = 8

/** One photo, with what is read from it. */
export function ScanScreen() {
  const styles = useStyles()
  const { id = '' } = useParams<'id'>()
  const scan = useScan(id)
  const inset = useTabBarInset()
  const { size: room, ...measured } = useSize()
  const goBack = useWayBack(id)
  useCrossTabMountSignal('scan/[id]')
  // After a restart the first page of the tab may lie hidden below this one
  useEffect(keepScansGoing, [])
  return (
    <View style={[styles.screen, { paddingBottom: inset }]}>
      <PageHeader
        title="Translate"
        onBack={goBack}
        beside={
          <View {...measured} style={styles.right}>
            <UsagePill kind="photos" maxWidth={room.width - 2 * PADDING} />
          </View>
        }
      />
      {scan ? (
        <ErrorBoundary what={id} wayOut={<DeleteButton id={id} onDeleted={goBack} />}>
          <ScanPage key={id} scan={scan} onDeleted={goBack} />
        </ErrorBoundary>
      ) : (
        <View style={styles.gone}>
          <Text style={styles.goneText}>This scan was deleted.</Text>
        </View>
      )}
    </View>
  )
}

/** For a scan whose page can't be drawn, since what was stored of it is damaged. */
const DeleteButton = ({ id, onDeleted }: { id: string; onDeleted: () => void }) => (
  <PrimaryButton
    title="Delete scan"
    tone="danger"
    onPress={() => void askAndDelete(id).then((isDeleted) => isDeleted && onDeleted())}
  />
)

/** A scan that the camera made leads back to the camera. */
function useWayBack(id: string): () => void {
  const tabs = useTabsNavigation()
  const root = useNavigationContainerRef() as NavigationRoot
  const backToCamera = () => {
    if (!isScanFromCamera(id)) return false
    backToCameraSearch(tabs, root)
    return true
  }
  useBackButton(() => afterBackPress(backToCamera), isScanFromCamera(id))
  return () => {
    if (backToCamera()) return
    if (router.canGoBack()) router.back()
    else router.replace('/translate')
  }
}

const useStyles = makeStyles((palette) => ({
  screen: { flex: 1 },
  right: { flex: 1, alignItems: 'flex-end', paddingHorizontal: PADDING },
  gone: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32 },
  goneText: { fontSize: 15, color: palette.textMuted },
}))
