import { OptionRow } from '../OptionRow'

export type Choice<Value> = readonly [value: Value, text: string, description: string]

type Props<Value> = {
  label: string
  value: Value
  choices: readonly Choice<Value>[]
  onChange: (value: Value) => void
  /** The value that turns the thing off. */
  off?: Value
  prefix?: string
  locked?: boolean
  dimmed?: boolean
}

/** A setting that each tap moves to its next value. */
export function PillRow<Value>({ label, value, choices, onChange, off, prefix, ...state }: Props<Value>) {
  const index = choices.findIndex(([choice]) => choice === value)
  const [, text, description] = choices[Math.max(0, index)]!
  return (
    <OptionRow
      label={label}
      description={`${prefix ?? 'Tap to cycle'} · ${description}`}
      value={text}
      muted={value === off}
      onPress={() => onChange(choices[(index + 1) % choices.length]![0])}
      {...state}
    />
  )
}
