const APP_LOCALE = 'en-US'

/** The app speaks English, so its numbers read the English way whatever the phone's language is. */
export function installNumberLocale(): void {
  const format = Number.prototype.toLocaleString
  // eslint-disable-next-line no-extend-native -- every place that formats a number has to follow, ours or a package's
  Number.prototype.toLocaleString = function (locales = APP_LOCALE, options) {
    return format.call(this, locales, options)
  }
}
