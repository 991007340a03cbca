const SPLASH_FADE_MS = 200

/** The page itself draws the splash screen, so that it is there before the app has loaded. */
export function holdSplash(): void {}

export async function hideSplash(): Promise<void> {
  const splash = document.getElementById('splash')
  if (!splash) return
  splash.style.opacity = '0'
  setTimeout(() => splash.remove(), SPLASH_FADE_MS)
}

export async function setWindowBackground(color: string): Promise<void> {
  document.body.style.backgroundColor = color
}

export function setNavigationBarButtons(): void {}
