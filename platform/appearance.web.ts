export type Scheme = 'light' | 'dark'

const prefersLight = window.matchMedia('(prefers-color-scheme: light)')

export function systemScheme(): Scheme | undefined {
  return prefersLight.matches ? 'light' : 'dark'
}

export function onSystemSchemeChange(listener: () => void): void {
  prefersLight.addEventListener('change', listener)
}

export function overrideScheme(scheme: Scheme | undefined): void {
  document.documentElement.style.colorScheme = scheme ?? 'light dark'
}
