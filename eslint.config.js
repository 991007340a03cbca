const { defineConfig } = require('eslint/config')
const expo = require('eslint-config-expo/flat')

// Imports go downwards only: app → screens → ui → lib → platform
const layers = ['app', 'screens', 'ui', 'lib', 'platform']
const zones = layers.map((layer, i) => ({
  target: `./${layer}`,
  from: [...layers.slice(0, i), 'scripts', 'tests'].map((above) => `./${above}`),
  message: `${layer}/ may import only what lies below it (${layers.slice(i + 1).join(', ') || 'packages'}).`,
}))

// What TypeScript believes to be there and the phones' JavaScript engine lacks
const missingOnPhones = ['PluralRules', 'Segmenter', 'ListFormat', 'RelativeTimeFormat', 'DisplayNames'].map(
  (property) => ({ object: 'Intl', property, message: 'Phones don’t have it.' }),
)

// An address may repeat a name, and then they give a list where a text is expected
const rawParams = {
  name: 'expo-router',
  importNames: ['useLocalSearchParams', 'useGlobalSearchParams'],
  message: 'Use useParams from ui/use-params.',
}
const motionAtStart = {
  name: 'react-native-reanimated',
  importNames: ['useReducedMotion'],
  message: 'It never changes. Use the one from ui/use-reduced-motion.',
}

module.exports = defineConfig([
  { ignores: ['dist/*', '.expo/*', '.cache/*', 'assets/*', 'expo-env.d.ts'] },
  expo,
  {
    files: ['**/*.ts', '**/*.tsx'],
    rules: {
      'import/no-restricted-paths': ['error', { zones }],
      'import/no-cycle': ['error', { ignoreExternal: true }],
      'import/no-extraneous-dependencies': ['error', { includeTypes: true }],
      '@typescript-eslint/no-unused-vars': ['error', { argsIgnorePattern: '^_' }],
      'react-hooks/exhaustive-deps': 'error',
      '@typescript-eslint/no-require-imports': [
        'error',
        { allow: ['\\.(bin|wasm|png|webp|json|ttf|mp3|TXT)$', '^expo-(audio|speech)$'] },
      ],
      eqeqeq: ['error', 'always', { null: 'ignore' }],
      'no-restricted-imports': ['error', { paths: [rawParams, motionAtStart] }],
      'no-restricted-properties': ['error', ...missingOnPhones],
    },
  },
  {
    files: ['**/*.test.ts', 'tests/**'],
    // Playwright's fixtures hand over their value with a function called `use`
    rules: { 'import/no-restricted-paths': 'off', 'react-hooks/rules-of-hooks': 'off' },
  },
  {
    // Jest reads its settings as CommonJS and finds modules while it runs
    files: ['tests/phones/**'],
    languageOptions: { globals: { __dirname: 'readonly', __filename: 'readonly' } },
    rules: { '@typescript-eslint/no-require-imports': 'off' },
  },
])
