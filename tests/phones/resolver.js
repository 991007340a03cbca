const reactNative = require('@react-native/jest-preset/jest/resolver')
const worklets = require('react-native-worklets/jest/resolver')
const metro = require('../../metro.config')

/** Finds what Metro finds for a phone, but the JavaScript half of worklets. */
module.exports = (name, options) => {
  const { basedir, defaultResolver } = options
  const byMetrosRules = metro.resolver.resolveRequest(
    { originModulePath: `${basedir}/`, resolveRequest: (_context, asked) => asked },
    name,
  )
  return worklets(byMetrosRules, {
    ...options,
    packageFilter: preferPhones,
    defaultResolver: (request, rest) => reactNative(request, { ...rest, defaultResolver }),
  })
}

const preferPhones = (pkg) => {
  const main = pkg['react-native']
  return typeof main === 'string' ? { ...pkg, main } : pkg
}
