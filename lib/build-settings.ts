// What a build is told from outside, as environment variables at build time. Each name has to be written out in
// full: the bundler puts the value in its place.

const origin = (value = '') => value.replace(/\/+$/, '')

/** Empty in a build that works without a server. */
export const PRIMARY_URL = origin(process.env.EXPO_PUBLIC_API_URL)

/** Another way to the same server, for phones that reach the first one badly. Empty when there is none. */
export const RELAY_URL = PRIMARY_URL && origin(process.env.EXPO_PUBLIC_RELAY_URL)

/** Where recordings, photos and clips of decks are. Empty in a build without them. */
export const CDN_URL = origin(process.env.EXPO_PUBLIC_CDN_URL)

/** Where users write to. Texts that name it leave it out when it is empty. */
export const SUPPORT_EMAIL = process.env.EXPO_PUBLIC_SUPPORT_EMAIL ?? ''

/** Without these two there is no Google sign-in. */
export const GOOGLE_WEB_CLIENT_ID = process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID ?? ''
export const GOOGLE_IOS_CLIENT_ID = process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID ?? ''

/** Pages of the makers. What leads to one that isn't set isn't shown. */
export const WEBSITE = origin(process.env.EXPO_PUBLIC_WEBSITE)
export const DISCORD_URL = process.env.EXPO_PUBLIC_DISCORD_URL ?? ''
export const TERMS_URL = process.env.EXPO_PUBLIC_TERMS_URL ?? ''
export const PRIVACY_URL = process.env.EXPO_PUBLIC_PRIVACY_URL ?? ''
export const ASSISTANTS_URL = process.env.EXPO_PUBLIC_ASSISTANTS_URL ?? ''
