const { createHash } = require('node:crypto')
const { readFileSync } = require('node:fs')
const { extname } = require('node:path')
const babelJest = require('babel-jest').default
const { transformSync } = require('esbuild')

const isPackage = /node_modules/
const needsBabel = /@flow\b|'worklet'|react-native-(reanimated|worklets)/
const ownHash = createHash('md5').update(readFileSync(__filename)).digest('hex')

/** Jest's modules can't be fetched later, as browsers fetch them. */
const importAtOnce = ({ template }) => ({
  visitor: {
    Import({ parentPath }) {
      const [file] = parentPath.node.arguments
      parentPath.replaceWith(template.expression.ast`Promise.resolve().then(() => require(${file}))`)
    },
  },
})

/** Packages go through esbuild, in a tenth of the time that Babel takes. Only Babel knows Flow and worklets. */
module.exports = {
  createTransformer(babelOptions) {
    const babel = babelJest.createTransformer({
      ...babelOptions,
      plugins: [...(babelOptions.plugins ?? []), importAtOnce],
    })
    return {
      canInstrument: false,
      getCacheKey: (...input) => ownHash + babel.getCacheKey(...input),
      process(source, file, options) {
        if (!isPackage.test(file) || needsBabel.test(source)) return babel.process(source, file, options)
        return transformSync(source, {
          loader: { '.js': 'jsx', '.ts': 'ts' }[extname(file)] ?? 'tsx',
          format: 'cjs',
          jsx: 'automatic',
          target: 'node20',
          sourcefile: file,
          sourcemap: 'inline',
          define: { 'process.env.EXPO_OS': JSON.stringify(babelOptions.caller.platform) },
        })
      },
    }
  },
}
