const ids = /^(.+)\.apps\.googleusercontent\.com$/

/** Google returns to an iPhone app by an address made of the build's own client id. */
module.exports = ({ config }) => {
  const [, id] = ids.exec(process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID ?? '') ?? []
  if (!id) return config
  const google = [
    '@react-native-google-signin/google-signin',
    { iosUrlScheme: `com.googleusercontent.apps.${id}` },
  ]
  return { ...config, plugins: [...config.plugins, google] }
}
