import { View } from 'react-native'
import type { Person } from '@/lib/topics/people'
import { usePersonPhotosAllowed } from '@/lib/topics/person-photos'
import { useTheme } from '@/lib/theme/theme'
import { Icon } from '@/ui/Icon'
import { makeStyles } from '@/ui/make-styles'
import { CoverPhoto } from './CoverPhoto'

export const AVATAR_SIZE = 44

/** The face of a person in a long list. It is fetched once somebody has looked at its row. */
export function PersonAvatar({ person: { entry, photos } }: { person: Person }) {
  const styles = useStyles()
  const isAllowed = usePersonPhotosAllowed(entry)
  const [photo] = photos
  if (!photo) return <NoPhoto />
  return (
    <View style={[styles.circle, { width: AVATAR_SIZE, height: AVATAR_SIZE }]}>
      <CoverPhoto
        library="people"
        photo={photo}
        width={AVATAR_SIZE}
        height={AVATAR_SIZE}
        mayFetch={isAllowed}
      />
    </View>
  )
}

/** Stands for somebody without a photo. */
export function NoPhoto({ size = AVATAR_SIZE }: { size?: number }) {
  const palette = useTheme()
  const styles = useStyles()
  return (
    <View accessible role="img" aria-label="No photo" style={[styles.circle, { width: size, height: size }]}>
      <Icon name="person-outline" size={Math.round(size * 0.45)} color={palette.textFaint} />
    </View>
  )
}

const useStyles = makeStyles((palette) => ({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: 999,
    backgroundColor: palette.bg,
  },
}))
