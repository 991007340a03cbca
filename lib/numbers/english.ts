const CARDINALS = (
  'zero one two three four five six seven eight nine ten eleven twelve ' +
  'thirteen fourteen fifteen sixteen seventeen eighteen nineteen'
).split(' ')
const ORDINALS = (
  'zeroth first second third fourth fifth sixth seventh eighth ninth tenth eleventh twelfth ' +
  'thirteenth fourteenth fifteenth sixteenth seventeenth eighteenth nineteenth'
).split(' ')
const TENS = ['', '', 'twenty', 'thirty', 'forty', 'fifty', 'sixty', 'seventy', 'eighty', 'ninety']

/** A whole number in words; from a million on it keeps its digits. */
export function englishNumber(digits: string): string {
  const plain = digits.replace(/^0+(?=\d)/, '')
  if (plain.length > 6) return plain.replace(/\B(?=(\d{3})+$)/g, ',')
  const value = Number(plain)
  if (value < 1000) return belowThousand(value)
  const thousands = `${belowThousand(Math.floor(value / 1000))} thousand`
  return value % 1000 ? `${thousands} ${belowThousand(value % 1000)}` : thousands
}

function belowThousand(value: number): string {
  if (value < 100) return belowHundred(value, CARDINALS)
  const hundreds = `${CARDINALS[Math.floor(value / 100)]} hundred`
  return value % 100 ? `${hundreds} ${belowHundred(value % 100, CARDINALS)}` : hundreds
}

function belowHundred(value: number, names: string[]): string {
  if (value < 20) return names[value]!
  const tens = TENS[Math.floor(value / 10)]!
  if (value % 10) return `${tens}-${names[value % 10]}`
  return names === ORDINALS ? tens.replace('y', 'ieth') : tens
}

/** "three quarters"; both numbers are below a hundred. */
export function englishFraction(numerator: number, denominator: number): string {
  const count = belowHundred(numerator, CARDINALS)
  const part =
    denominator === 2 ? 'half' : denominator === 4 ? 'quarter' : belowHundred(denominator, ORDINALS)
  if (numerator === 1) return `${count} ${part}`
  return `${count} ${part === 'half' ? 'halves' : `${part}s`}`
}
