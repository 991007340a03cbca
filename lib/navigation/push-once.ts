import { router, type Href } from 'expo-router'

/** The address of one of the app's screens. */
export type Path = Extract<Href, string>

const SAME_PATH_MS = 700

let last = { path: '', at: 0 }

/** For links that can be tapped twice: one path is opened at most once in 700 ms. */
export function pushOnce(path: Path): void {
  const now = Date.now()
  if (path === last.path && now - last.at < SAME_PATH_MS) return
  last = { path, at: now }
  router.push(path)
}
