import { Image, View } from 'react-native'
import type { Scan } from '@/lib/scan/store'
import { useFileAddress } from '@/platform/file-address'
import { makeStyles } from '@/ui/make-styles'
import { useSize } from '@/ui/use-size'

/** As large as there is room for it. */
export function PlainPhoto({ scan }: { scan: Scan }) {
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

const useStyles = makeStyles(() => ({
  room: { flex: 1, alignItems: 'center', justifyContent: 'center' },
}))
