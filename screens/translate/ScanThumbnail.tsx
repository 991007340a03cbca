import { Image, View } from 'react-native'
import type { ScanSummary } from '@/lib/scan/summaries'
import { useFileAddress } from '@/platform/file-address'
import { makeStyles } from '@/ui/make-styles'

type Props = { scan: Pick<ScanSummary, 'thumbPath' | 'rotation'>; size: number }

/** The photo of a scan, the right way up. */
export function ScanThumbnail({ scan: { thumbPath, rotation }, size }: Props) {
  const styles = useStyles()
  const uri = useFileAddress(thumbPath)
  return (
    <View style={[styles.box, { width: size, height: size }]}>
      <Image
        aria-hidden
        source={{ uri }}
        style={[styles.picture, { transform: [{ rotate: `${rotation}deg` }] }]}
      />
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  box: { overflow: 'hidden', borderRadius: 8, backgroundColor: palette.inputBg },
  picture: { width: '100%', height: '100%' },
}))
