export const SCALE_PRESETS = [
  { label: 'Small', value: 0.85 },
  { label: 'Normal', value: 1 },
  { label: 'Large', value: 1.15 },
  { label: 'X-Large', value: 1.3 },
]

/** The scale to start with: the stored one, else the preset nearest to the phone's own text size. */
export function initialTextScale(stored: string | null, phoneScale: number): number {
  const chosen = stored ? Number(stored) : NaN
  if (Number.isFinite(chosen) && chosen > 0) return chosen
  let nearest = 1
  let distance = Infinity
  for (const { value } of SCALE_PRESETS) {
    const away = Math.abs(value - phoneScale)
    // halfway between two presets the smaller one wins, whatever the last binary digit says
    if (away < distance - 1e-9) [nearest, distance] = [value, away]
  }
  return nearest
}

export const scaledSize = (size: number, scale: number): number => Math.floor(size * scale + 0.5)
