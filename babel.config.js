module.exports = function (api) {
  api.cache(true)
  return {
    // the web build of SQLite finds its files through import.meta
    presets: [['babel-preset-expo', { unstable_transformImportMeta: true }]],
  }
}
