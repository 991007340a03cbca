import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { expect, test } from 'vitest'

/** Compiles only when `Twin` has all that the phone's module has. Running it adds nothing. */
const matches = <Phone, Twin extends Phone>(): Twin | undefined => undefined

const compared = {
  'page-title.web': matches<typeof import('./page-title'), typeof import('./page-title.web')>(),
  'announce.web': matches<typeof import('./announce'), typeof import('./announce.web')>(),
  'app-state.node': matches<typeof import('./app-state'), typeof import('./app-state.node')>(),
  'app-state.web': matches<typeof import('./app-state'), typeof import('./app-state.web')>(),
  'appearance.web': matches<typeof import('./appearance'), typeof import('./appearance.web')>(),
  'apple-sign-in.web': matches<typeof import('./apple-sign-in'), typeof import('./apple-sign-in.web')>(),
  'assets.node': matches<typeof import('./assets'), typeof import('./assets.node')>(),
  'assets.web': matches<typeof import('./assets'), typeof import('./assets.web')>(),
  'back-button.web': matches<typeof import('./back-button'), typeof import('./back-button.web')>(),
  'camera.web': matches<typeof import('./camera'), typeof import('./camera.web')>(),
  'database.node': matches<typeof import('./database'), typeof import('./database.node')>(),
  'database.web': matches<typeof import('./database'), typeof import('./database.web')>(),
  'device.web': matches<typeof import('./device'), typeof import('./device.web')>(),
  'drawing.web': matches<typeof import('./drawing'), typeof import('./drawing.web')>(),
  'file-address.web': matches<typeof import('./file-address'), typeof import('./file-address.web')>(),
  'files.node': matches<typeof import('./files'), typeof import('./files.node')>(),
  'files.web': matches<typeof import('./files'), typeof import('./files.web')>(),
  'fitting-text.web': matches<typeof import('./fitting-text'), typeof import('./fitting-text.web')>(),
  'first-line.web': matches<typeof import('./first-line'), typeof import('./first-line.web')>(),
  'google-sign-in.web': matches<typeof import('./google-sign-in'), typeof import('./google-sign-in.web')>(),
  'hold-scroll.web': matches<typeof import('./hold-scroll'), typeof import('./hold-scroll.web')>(),
  'focus.web': matches<typeof import('./focus'), typeof import('./focus.web')>(),
  'inert.web': matches<typeof import('./inert'), typeof import('./inert.web')>(),
  'key-value.node': matches<typeof import('./key-value'), typeof import('./key-value.node')>(),
  'key-value.web': matches<typeof import('./key-value'), typeof import('./key-value.web')>(),
  'legacy-store.web': matches<typeof import('./legacy-store'), typeof import('./legacy-store.web')>(),
  'map-licences.web': matches<typeof import('./map-licences'), typeof import('./map-licences.web')>(),
  'map-still.web': matches<typeof import('./map-still'), typeof import('./map-still.web')>(),
  'map-view.web': matches<typeof import('./map-view'), typeof import('./map-view.web')>(),
  'mark-chinese.web': matches<typeof import('./mark-chinese'), typeof import('./mark-chinese.web')>(),
  'modal-window.ios': matches<typeof import('./modal-window'), typeof import('./modal-window.ios')>(),
  'modal-window.web': matches<typeof import('./modal-window'), typeof import('./modal-window.web')>(),
  'monospace.ios': matches<typeof import('./monospace'), typeof import('./monospace.ios')>(),
  'mouse.web': matches<typeof import('./mouse'), typeof import('./mouse.web')>(),
  'on-screen-keyboard.web': matches<
    typeof import('./on-screen-keyboard'),
    typeof import('./on-screen-keyboard.web')
  >(),
  'orientation.web': matches<typeof import('./orientation'), typeof import('./orientation.web')>(),
  'photo-picker.node': matches<typeof import('./photo-picker'), typeof import('./photo-picker.node')>(),
  'pictures.node': matches<typeof import('./pictures'), typeof import('./pictures.node')>(),
  'pictures.web': matches<typeof import('./pictures'), typeof import('./pictures.web')>(),
  'player.web': matches<typeof import('./player'), typeof import('./player.web')>(),
  'random-id.node': matches<typeof import('./random-id'), typeof import('./random-id.node')>(),
  'scan-ocr.node': matches<typeof import('./scan-ocr'), typeof import('./scan-ocr.node')>(),
  'scan-ocr.web': matches<typeof import('./scan-ocr'), typeof import('./scan-ocr.web')>(),
  'secure-store.node': matches<typeof import('./secure-store'), typeof import('./secure-store.node')>(),
  'secure-store.web': matches<typeof import('./secure-store'), typeof import('./secure-store.web')>(),
  'speech.web': matches<typeof import('./speech'), typeof import('./speech.web')>(),
  'presses.web': matches<typeof import('./presses'), typeof import('./presses.web')>(),
  'spoken-state.web': matches<typeof import('./spoken-state'), typeof import('./spoken-state.web')>(),
  'wheel.web': matches<typeof import('./wheel'), typeof import('./wheel.web')>(),
  'system-chrome.web': matches<typeof import('./system-chrome'), typeof import('./system-chrome.web')>(),
  'system-text.web': matches<typeof import('./system-text'), typeof import('./system-text.web')>(),
}

test('every platform file is compared with the one for phones', () => {
  const twins = readdirSync(__dirname).flatMap(
    (file) => /^(.+\.(?:web|ios|node))\.tsx?$/.exec(file)?.[1] ?? [],
  )
  expect(Object.keys(compared).sort()).toEqual(twins.sort())
})

/** What phones have anyway, and packages that bring their own half for browsers. */
const worksInBrowsers = ['react', 'react-native', 'expo-crypto', 'expo-image-picker']

test('a phone’s file that needs a native package has a twin for browsers, whose page would stay blank', () => {
  const lacking = readdirSync(__dirname).flatMap((file) => {
    const [, name] = /^([\w-]+)\.tsx?$/.exec(file) ?? []
    if (!name || existsSync(join(__dirname, file.replace('.', '.web.')))) return []
    const code = readFileSync(join(__dirname, file), 'utf8')
    const packages = [
      ...code.matchAll(/^(?:import (?!type).*|\} )from '([^.@'][^']*|@(?!\/)[^']+)'|require\('([^.']+)'\)/gm),
    ]
    const native = packages
      .map(([, imported, required]) => imported ?? required!)
      .filter((name) => !worksInBrowsers.includes(name))
    return native.length > 0 ? [`${file} needs ${native.join(', ')}`] : []
  })
  expect(lacking).toEqual([])
})
