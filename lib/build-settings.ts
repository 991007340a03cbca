// What a build is told from outside, as environment variables at build time. Each name has to be written out in
// full: the bundler puts the value in its place.

const origin = (value = '') => value.replace(/\/+$/, '')

/** Empty in a build that works without a server. */
export const PRIMARY_URL = origin(process.env.EXPO_PUBLIC_API_URL)

/** Another way to the same server, for phones that reach the first one badly. Empty when there is none. */
export const RELAY_URL = PRIMARY_URL && origin(process.env.EXPO_PUBLIC_RELAY_URL)

/** Where recordings, photos and clips of decks are. Empty in a build without them. */
export const CDN_URL = origin(process.env.EXPO_PUBLIC_CDN_URL)
