const path = require('node:path')
const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

config.resolver.assetExts.push('bin', 'wasm', 'TXT')

// Packages that libraries ask for and that we replace
const replacedPackages = { 'react-freeze': path.join(__dirname, 'ui/Freeze.tsx') }

const dismissOnDrag = path.join(__dirname, 'platform/web/dismiss-on-drag.ts')
const isScrollView = /react-native-web\/.*\/ScrollView\//

// Entry points of the SQLite package that we don't use and that Metro can't bundle
const unusedSqliteFiles = /sqlite3-(worker1-promiser\.mjs|worker1\.mjs|opfs-async-proxy\.js)$/
const resolveByDefault = config.resolver.resolveRequest
config.resolver.resolveRequest = (context, name, platform) => {
  if (name.endsWith('/dismissKeyboard') && isScrollView.test(context.originModulePath)) name = dismissOnDrag
  if (unusedSqliteFiles.test(name)) return { type: 'empty' }
  return (resolveByDefault ?? context.resolveRequest)(context, replacedPackages[name] ?? name, platform)
}

// The settings of a build end up in its code, so code kept from a build with others won't do
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'))
config.cacheVersion = JSON.stringify(settings.sort())

module.exports = config
