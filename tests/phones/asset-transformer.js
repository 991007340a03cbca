const { createHash } = require('node:crypto')
const { dirname, extname, basename, relative } = require('node:path')

/** Registers a file that is installed with the app, as Metro does it. */
module.exports = {
  process(_content, file, { config }) {
    const type = extname(file)
    const asset = {
      __packager_asset: true,
      httpServerLocation: `/assets/${dirname(relative(config.rootDir, file))}`,
      scales: [1],
      hash: createHash('md5').update(file).digest('hex'),
      name: basename(file, type),
      type: type.slice(1),
    }
    return {
      code: `module.exports = require('@react-native/assets-registry/registry').registerAsset(${JSON.stringify(asset)})`,
    }
  },
}
