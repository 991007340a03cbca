// Writes the types by which a misspelt address fails to compile. `expo start` keeps them up to date from then on.
import { mkdirSync, writeFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { fileURLToPath } from 'node:url'

process.env.EXPO_ROUTER_APP_ROOT = fileURLToPath(new URL('../app', import.meta.url))
const require = createRequire(import.meta.url)
const { requireContext } = require('expo-router/internal/testing')
const { EXPO_ROUTER_CTX_IGNORE } = require('expo-router/_ctx-shared')
const { getTypedRoutesDeclarationFile } = require('@expo/router-server/build/typed-routes/generate')

const routes = requireContext(process.env.EXPO_ROUTER_APP_ROOT, true, EXPO_ROUTER_CTX_IGNORE)
mkdirSync('.expo/types', { recursive: true })
writeFileSync('.expo/types/router.d.ts', getTypedRoutesDeclarationFile(routes, { sitemap: false }))
