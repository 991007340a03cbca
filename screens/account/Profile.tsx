import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import { showAlert } from '@/lib/alerts'
import { devError } from '@/lib/dev-log'
import { alertFailure, askAccount, currentSession } from '@/lib/server/account'
import { refreshUser, type AuthUser } from '@/lib/server/auth'
import { useTheme } from '@/lib/theme/theme'
import { resolveAvatar, type AvatarKey } from '@/ui/avatars'
import { Card } from '@/ui/Card'
import { Icon } from '@/ui/Icon'
import { KavloAvatar } from '@/ui/KavloAvatar'
import { makeStyles } from '@/ui/make-styles'
import { AvatarSheet } from './AvatarSheet'

/** Who is signed in, with the picture that they can change. */
export function Profile({ user, isOnline }: { user: AuthUser; isOnline: boolean }) {
  const palette = useTheme()
  const styles = useStyles()
  const [choosing, setChoosing] = useState(false)
  /** Shown at once, while the server is told. */
  const [pending, setPending] = useState<AvatarKey>()
  const shown = { ...user, avatar: pending ?? user.avatar }

  const choose = async (avatar: AvatarKey) => {
    setChoosing(false)
    if (avatar === resolveAvatar(user.avatar, user.id)) return
    if (!isOnline) {
      showAlert('Offline', 'Changing your avatar needs a connection. Please try again later.')
      return
    }
    setPending(avatar)
    try {
      await askAccount('/api/auth/avatar', {
        session: currentSession(),
        body: { avatar },
        timeoutMs: 8_000,
        refusal: 'refused',
      })
      await refreshUser()
    } catch (error) {
      devError('avatar update failed', error)
      alertFailure('Could not save avatar', 'Something went wrong. Please try again.')
    } finally {
      setPending(undefined)
    }
  }

  return (
    <Card style={styles.profile}>
      <Pressable
        role="button"
        aria-label="Change avatar"
        disabled={!isOnline}
        onPress={() => setChoosing(true)}
        style={({ pressed }) => pressed && styles.pressed}
      >
        <KavloAvatar user={shown} size={56} />
        {isOnline && (
          <View style={styles.pencil}>
            <Icon name="pencil" size={11} color={palette.onFill} />
          </View>
        )}
      </Pressable>
      <View style={styles.who}>
        <View style={styles.emailRow}>
          <Text numberOfLines={1} style={styles.email}>
            {user.email}
          </Text>
          {user.isEmailVerified && <Icon name="checkmark-circle" size={16} color={palette.success} />}
        </View>
        <Text style={styles.tier}>{user.tier === 'pro' ? 'PRO' : 'FREE'}</Text>
      </View>
      <AvatarSheet visible={choosing} user={shown} onChoose={choose} onClose={() => setChoosing(false)} />
    </Card>
  )
}

const useStyles = makeStyles((palette) => ({
  pressed: { opacity: 0.7 },
  profile: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  pencil: {
    position: 'absolute',
    right: -2,
    bottom: -2,
    width: 22,
    height: 22,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 11,
    borderWidth: 2,
    borderColor: palette.card,
    backgroundColor: palette.accent,
  },
  who: { flex: 1, alignItems: 'flex-start', gap: 6 },
  emailRow: { flexDirection: 'row', alignItems: 'center', gap: 6, maxWidth: '100%' },
  email: { flexShrink: 1, fontSize: 15, fontWeight: '600', color: palette.text },
  tier: {
    overflow: 'hidden',
    paddingVertical: 2,
    paddingHorizontal: 8,
    borderRadius: 8,
    fontSize: 11,
    fontWeight: '700',
    color: palette.accentText,
    backgroundColor: palette.accentDim,
  },
}))
