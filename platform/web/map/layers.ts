import type { Map as Renderer } from 'maplibre-gl'
import type { MapLayer } from '../../map-view.types'

const shown = new WeakMap<Renderer, Map<string, MapLayer>>()

/** Brings the changed layers, and of them only what has changed. */
export function changeLayers(map: Renderer, layers: MapLayer[]): void {
  const before = shown.get(map) ?? new Map<string, MapLayer>()
  const now = new Map(layers.map((layer) => [layer.id, layer]))
  for (const id of before.keys()) if (!now.has(id)) map.removeLayer(id)
  for (const layer of layers) {
    const old = before.get(layer.id)
    if (old === layer) continue
    if (old) change(map, old, layer)
    else add(map, layer)
  }
  shown.set(map, now)
}

function add(map: Renderer, { under, ...layer }: MapLayer) {
  map.addLayer(layer as never, under && map.getLayer(under) ? under : undefined)
}

function change(map: Renderer, old: MapLayer, { id, filter, layout = {}, paint = {} }: MapLayer) {
  const differs = (a: unknown, b: unknown) => a !== b && JSON.stringify(a) !== JSON.stringify(b)
  if (differs(filter, old.filter)) map.setFilter(id, filter as never)
  for (const name of new Set([...Object.keys(old.layout ?? {}), ...Object.keys(layout)]))
    if (differs(layout[name], old.layout?.[name]))
      map.setLayoutProperty(id, name as never, layout[name] as never)
  for (const name of new Set([...Object.keys(old.paint ?? {}), ...Object.keys(paint)]))
    if (differs(paint[name], old.paint?.[name])) map.setPaintProperty(id, name as never, paint[name] as never)
}
