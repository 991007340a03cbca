const ids = /^(.+)\.apps\.googleusercontent\.com$/

module.exports = ({ config }) => {
  const [, id] = ids.exec(process.env.EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID ?? '') ?? []
  // Google returns to an iPhone app by an address made of the build's own client id
  const google = id && [
    '@react-native-google-signin/google-signin',
    { iosUrlScheme: `com.googleusercontent.apps.${id}` },
  ]
  // `npm run bench` builds an app of its own, whose few screens it measures
  const routes = process.env.KAVLO_ROUTES
  return {
    ...config,
    plugins: [...config.plugins, ...(google ? [google] : [])],
    ...(routes && { extra: { router: { root: routes } } }),
  }
}
