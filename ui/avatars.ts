import type { ImageSourcePropType } from 'react-native'

/** What the server keeps of a user's choice, in the order in which they are offered. */
export const AVATAR_KEYS = [
  'bamboo',
  'calligraphy',
  'dumpling',
  'fan',
  'graduate',
  'headphones',
  'lantern',
  'scholar',
  'sleepy',
  'taichi',
  'tea',
  'waving',
] as const
export type AvatarKey = (typeof AVATAR_KEYS)[number]

export const AVATAR_SOURCES: Record<AvatarKey, ImageSourcePropType> = {
  bamboo: require('@/assets/avatars/bamboo.webp'),
  calligraphy: require('@/assets/avatars/calligraphy.webp'),
  dumpling: require('@/assets/avatars/dumpling.webp'),
  fan: require('@/assets/avatars/fan.webp'),
  graduate: require('@/assets/avatars/graduate.webp'),
  headphones: require('@/assets/avatars/headphones.webp'),
  lantern: require('@/assets/avatars/lantern.webp'),
  scholar: require('@/assets/avatars/scholar.webp'),
  sleepy: require('@/assets/avatars/sleepy.webp'),
  taichi: require('@/assets/avatars/taichi.webp'),
  tea: require('@/assets/avatars/tea.webp'),
  waving: require('@/assets/avatars/waving.webp'),
}

/** Whoever hasn't chosen one that this version knows always has the same. */
export const resolveAvatar = (avatar: string | null | undefined, userId: number): AvatarKey =>
  AVATAR_KEYS.find((key) => key === avatar) ?? AVATAR_KEYS[userId % AVATAR_KEYS.length]!
