const { resolve } = require('node:path')

const rootDir = resolve(__dirname, '../..')

// An app without a server, whatever the browser's build is for: nobody would answer it here
for (const name of Object.keys(process.env)) if (name.startsWith('EXPO_PUBLIC_')) delete process.env[name]

module.exports = {
  rootDir,
  forceExit: true,
  testTimeout: 180_000,
  projects: ['android', 'ios'].map((platform) => {
    const { watchPlugins: _, ...preset } = require(`jest-expo/${platform}/jest-preset`)
    return {
      ...preset,
      rootDir,
      cacheDirectory: '<rootDir>/.cache/jest',
      testEnvironment: '<rootDir>/tests/phones/environment.mjs',
      testMatch: ['<rootDir>/tests/phones/*.test.tsx'],
      resolver: '<rootDir>/tests/phones/resolver.js',
      // the 4,096 most common words are enough
      moduleNameMapper: {
        '-(?!00)\\d\\d\\.bin$': '<rootDir>/tests/phones/no-entries.bin',
        ...preset.moduleNameMapper,
      },
      transformIgnorePatterns: [],
      transform: {
        '\\.[cm]?[jt]sx?$': ['<rootDir>/tests/phones/transformer.js', preset.transform['\\.[jt]sx?$'][1]],
        '\\.(?!json)\\w+$': '<rootDir>/tests/phones/asset-transformer.js',
      },
      setupFiles: [...preset.setupFiles, '<rootDir>/tests/phones/setup.ts'],
    }
  }),
}
