import { View, type ViewStyle } from 'react-native'
import type { MenuSection } from '@/lib/scan/menu-sections'
import { signBanner, type SignBanner } from '@/lib/scan/sign-banner'
import type { Scan } from '@/lib/scan/store'
import { ScaledText } from '@/ui/font-scale'
import { makeStyles } from '@/ui/make-styles'
import { PhotoImage } from '@/ui/photos/PhotoImage'
import { useSize } from '@/ui/use-size'

type Section = Omit<MenuSection, 'dishes'> & { data: readonly unknown[] }
type Props = { section: Section; isFirst: boolean; scan: Scan }

/** The heading of a board, below a strip of the photo that shows where it is. */
export function SignHeader({ section, isFirst, scan }: Props) {
  const styles = useStyles()
  const { size, ...measured } = useSize()
  const { kind, board, data } = section
  // Boxes are those of the photo as it is stored
  const banner = scan.rotation === 0 ? signBanner(section, scan, size.width) : null
  const title = kind === 'other' ? 'Other dishes in the photo' : board?.name || 'Menu'
  return (
    <View {...measured} style={[styles.header, !isFirst && styles.later]}>
      {banner && <Banner uri={scan.imagePath} banner={banner} width={size.width} />}
      <ScaledText role="heading" aria-level={2} style={styles.title}>
        {title}
      </ScaledText>
      {kind !== 'other' && !!board?.name && !!board.en && (
        <ScaledText style={styles.english}>{board.en}</ScaledText>
      )}
      {data.length > 0 && (
        <ScaledText style={styles.count}>{data.length === 1 ? '1 dish' : `${data.length} dishes`}</ScaledText>
      )}
    </View>
  )
}

function Banner({ uri, banner, width }: { uri: string; banner: SignBanner; width: number }) {
  const styles = useStyles()
  const { height, photo, light } = banner
  return (
    <View aria-hidden style={[styles.banner, { height }]}>
      <PhotoImage uri={uri} style={[styles.photo, photo]} />
      {light &&
        shadesAround(light, width, height).map((shade, i) => <View key={i} style={[styles.shade, shade]} />)}
    </View>
  )
}

function shadesAround(
  { left, top, width, height }: NonNullable<SignBanner['light']>,
  fullWidth: number,
  fullHeight: number,
): ViewStyle[] {
  const beside = { top, height }
  return [
    { left: 0, top: 0, width: fullWidth, height: top },
    { left: 0, top: top + height, width: fullWidth, height: fullHeight - top - height },
    { left: 0, width: left, ...beside },
    { left: left + width, width: fullWidth - left - width, ...beside },
  ]
}

const useStyles = makeStyles((palette) => ({
  header: { marginBottom: 12 },
  later: { marginTop: 28 },
  banner: { marginBottom: 12, overflow: 'hidden', borderRadius: 12, backgroundColor: '#000000' },
  photo: { position: 'absolute' },
  shade: { position: 'absolute', backgroundColor: 'rgba(0, 0, 0, 0.55)' },
  title: { fontSize: 20, fontWeight: '700', color: palette.text },
  english: { marginTop: 2, fontSize: 15, color: palette.textSecondary },
  count: { marginTop: 2, fontSize: 13, color: palette.textMuted },
}))
