import { useEffect } from 'react'
import { Image, Text, View } from 'react-native'
import { keepScansGoing } from '@/lib/scan/pipeline'
import { useScan, type Scan } from '@/lib/scan/store'
import { useFileAddress } from '@/platform/file-address'
import { useTabBarInset } from '@/ui/layout'
import { makeStyles } from '@/ui/make-styles'
import { PageHeader } from '@/ui/PageHeader'
import { UsagePill } from '@/ui/usage/UsagePill'
import { useParams } from '@/ui/use-params'
import { useSize } from '@/ui/use-size'
import { PhotoInfo } from './PhotoInfo'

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
          <Photo scan={scan} />
          <PhotoInfo scan={scan} />
        </View>
      ) : (
        <View style={styles.gone}>
          <Text style={styles.goneText}>This scan was deleted.</Text>
        </View>
      )}
    </View>
  )
}

/** As large as there is room for it. */
function Photo({ scan }: { scan: Scan }) {
  const styles = useStyles()
  const uri = useFileAddress(scan.imagePath)
  const { size: room, ...measured } = useSize()
  const isLying = scan.rotation % 180 !== 0
  const size = isLying ? { width: room.height, height: room.width } : room
  return (
    <View {...measured} style={styles.room}>
      {uri && (
        <Image
          accessible
          aria-label={scan.title || 'Photo'}
          source={{ uri }}
          resizeMode="contain"
          style={[size, { transform: [{ rotate: `${scan.rotation}deg` }] }]}
        />
      )}
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  screen: { flex: 1 },
  right: { flex: 1, alignItems: 'flex-end', paddingRight: 8 },
  photo: { flex: 1, overflow: 'hidden', backgroundColor: palette.photoUi.backdrop },
  room: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  gone: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32 },
  goneText: { fontSize: 15, color: palette.textMuted },
}))
