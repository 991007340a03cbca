const KEPT_MS = 5000

/** Screen readers say what is added to it. Closed, so that the browser's search doesn't find the texts twice. */
let region: ShadowRoot | undefined

function addRegion(): ShadowRoot {
  const host = document.body.appendChild(document.createElement('div'))
  host.style.cssText = 'position: absolute; width: 1px; height: 1px; overflow: hidden; clip-path: inset(50%)'
  host.ariaLive = 'polite'
  return host.attachShadow({ mode: 'closed' })
}

export function announce(text: string, lang = ''): void {
  region ??= addRegion()
  const line = document.createElement('p')
  line.lang = lang
  line.textContent = text
  // a region that has only just come is not listened to yet
  setTimeout(() => region!.append(line), 100)
  setTimeout(() => line.remove(), KEPT_MS)
}
