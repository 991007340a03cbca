import type { NameLayer } from './name-layers'
import { is } from './style'
import type { PickKind } from './tiles'

/** A name that is emphasised as strongly as `t` says, in these layers or in all. */
export interface LitName {
  key: string
  t: number
  layers?: readonly NameLayer[]
}

/** The layers in which the name of a selected place is emphasised; nothing for all of them. */
export function litLayers(kind: PickKind): readonly NameLayer[] | undefined {
  if (kind === 'area') return ['lbl-area']
  if (kind === 'lake') return ['lbl-lake']
  if (kind === 'line') return ['lbl-river', 'lbl-range', 'lbl-wall']
  return kind === 'point' ? ['lbl-city', 'lbl-town', 'lbl-landmark', 'lbl-peak'] : undefined
}

/** One value for each emphasised name, another for the rest. */
export function perName(lits: LitName[], valueOf: (t: number) => unknown, rest: unknown): unknown {
  const lit = lits.filter(({ t }) => t > 0)
  if (lit.length === 0) return rest
  return ['case', ...lit.flatMap(({ key, t }) => [is('key', key), valueOf(Math.min(1, t))]), rest]
}

export const litColor = (value: unknown, lits: LitName[], target: string): unknown =>
  perName(lits, (t) => (t === 1 ? target : ['interpolate', ['linear'], t, 0, value, 1, target]), value)

export const litNumber = (value: unknown, lits: LitName[], target: number): unknown =>
  perName(
    lits,
    (t) => {
      if (t === 1) return target
      return typeof value === 'number' ? value + (target - value) * t : ['+', ['*', value, 1 - t], target * t]
    },
    value,
  )

export function litFont(font: string, lits: LitName[], bold: string): unknown {
  const heavy = lits.filter(({ t }) => t >= 0.5)
  if (heavy.length === 0 || font === bold) return font
  return perName(heavy, () => ['literal', [bold]], ['literal', [font]])
}
