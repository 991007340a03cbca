const APP_LOCALE = 'en-US'

/** The app speaks English, so its numbers read the English way whatever the phone's language is. */
export function installNumberLocale(): void {
  const format = Number.prototype.toLocaleString
  // kept, since lists write many numbers and a formatter takes long to make
  const plain = new Intl.NumberFormat(APP_LOCALE)
  // eslint-disable-next-line no-extend-native -- every place that formats a number has to follow, ours or a package's
  Number.prototype.toLocaleString = function (locales, options) {
    return locales || options
      ? format.call(this, locales ?? APP_LOCALE, options)
      : plain.format(this.valueOf())
  }
}
