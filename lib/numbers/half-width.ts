const HALF_WIDTH: Record<string, string> = {
  '．': '.',
  '：': ':',
  '％': '%',
  '～': '~',
  '〜': '~',
  '－': '-',
  '／': '/',
  '￥': '¥',
  '＄': '$',
}

/**
 * The text with the plain forms of full-width digits and signs. Every character becomes one UTF-16 unit, so that
 * places in the result count characters.
 */
export const halfWidth = (text: string): string =>
  text
    .replace(/[\u{10000}-\u{10FFFF}]/gu, '\uFFFD')
    .replace(/[０-９]/g, (digit) => String.fromCharCode(digit.charCodeAt(0) - 0xfee0))
    .replace(/[．：％～〜－／￥＄]/g, (sign) => HALF_WIDTH[sign]!)
