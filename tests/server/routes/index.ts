import type { RouteModule } from '../stand-in'
import { accountRoutes } from './account'
import { credentialRoutes } from './credentials'
import { deckRoutes } from './decks'
import { photoRoutes } from './photos'
import { recordingRoutes } from './recordings'
import { sessionRoutes } from './sessions'
import { signInRoutes } from './sign-in'
import { syncRoutes } from './sync'
import { scanRoutes } from './scan'
import { translateRoutes } from './translate'

/** A part of the server each. */
export const routeModules: RouteModule[] = [
  signInRoutes,
  credentialRoutes,
  sessionRoutes,
  accountRoutes,
  recordingRoutes,
  photoRoutes,
  deckRoutes,
  syncRoutes,
  scanRoutes,
  translateRoutes,
]
