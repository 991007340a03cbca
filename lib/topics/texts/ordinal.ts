/** 1st, 2nd, 3rd, 11th */
export function ordinal(n: number): string {
  const isTeen = n % 100 >= 11 && n % 100 <= 13
  return n + ((!isTeen && ['', 'st', 'nd', 'rd'][n % 10]) || 'th')
}
