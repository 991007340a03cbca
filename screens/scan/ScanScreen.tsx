import { useEffect } from 'react'
import { Text, View } from 'react-native'
import { hasChinese } from '@/lib/picture-text/words'
import { keepScansGoing } from '@/lib/scan/pipeline'
import { useScan, type Scan } from '@/lib/scan/store'
import { useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'
import { UsagePill } from '@/ui/usage/UsagePill'
import { useParams } from '@/ui/use-params'
import { PhotoFrame } from './PhotoFrame'
import { PlainPhoto } from './PlainPhoto'
import { ReadPhoto, type ReadScan } from './ReadPhoto'

/** One photo, with what is read from it. */
export function ScanScreen() {
  const styles = useStyles()
  const { id = '' } = useParams<'id'>()
  const scan = useScan(id)
  const inset = useTabBarInset()
  // After a restart the first page of the tab may lie hidden below this one
  useEffect(keepScansGoing, [])
  return (
    <View style={[styles.screen, { paddingBottom: inset }]}>
      <PageHeader
        title="Translate"
        beside={
          <View style={styles.right}>
            <UsagePill kind="photos" />
          </View>
        }
      />
      {scan ? (
        <View style={styles.photo}>
          {isReadable(scan) ? (
            <ReadPhoto scan={scan} />
          ) : (
            <PhotoFrame scan={scan}>
              <PlainPhoto scan={scan} />
            </PhotoFrame>
          )}
        </View>
      ) : (
        <View style={styles.gone}>
          <Text style={styles.goneText}>This scan was deleted.</Text>
        </View>
      )}
    </View>
  )
}

const isReadable = (scan: Scan): scan is ReadScan =>
  scan.ocrState === 'done' && scan.ocr !== null && hasChinese(scan.ocr)

const useStyles = makeStyles((palette) => ({
  screen: { flex: 1 },
  right: { flex: 1, alignItems: 'flex-end', paddingRight: 8 },
  photo: { flex: 1 },
  gone: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32 },
  goneText: { fontSize: 15, color: palette.textMuted },
}))
