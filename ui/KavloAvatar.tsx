import { Image } from 'react-native'
import type { AuthUser } from '@/lib/server/auth'
import { useTheme } from '@/lib/theme/theme'
import { AVATAR_SOURCES, resolveAvatar } from './avatars'

type Props = { user: Pick<AuthUser, 'id' | 'avatar'>; size?: number }

export function KavloAvatar({ user, size = 36 }: Props) {
  const { avatarBg } = useTheme()
  return (
    <Image
      aria-hidden
      source={AVATAR_SOURCES[resolveAvatar(user.avatar, user.id)]}
      style={{ width: size, height: size, borderRadius: size / 2, backgroundColor: avatarBg }}
    />
  )
}
