/**
 * Builds the flat lint configuration: Expo's preset first, then globals for plain scripts, ignored
 * output folders and rule sets for TypeScript. Entries that match the same file are merged in
 * order, so a later one adds to the preset or overrides it. Outside platform/ and the tests,
 * importing a listed phone module is an error.
 */
const { defineConfig } = require('eslint/config')
const expo = require('eslint-config-expo/flat')

/**
 * A plugin from this repository. The key it is registered under below gives its rule the name
 * layers/order.
 */
const layers = require('./tools/importLayers')

// These have a twin or a small layer of our own in platform/.
const phoneModules = [
  '@react-native-community/*',
  'expo-application',
  'expo-audio',
  'expo-blur',
  'expo-camera',
  'expo-clipboard',
  'expo-contacts',
  'expo-crypto',
  'expo-device',
  'expo-file-system',
  'expo-linking',
  'expo-local-authentication',
  'expo-localization',
  'expo-notifications',
  'expo-secure-store',
  'expo-splash-screen',
  'expo-store-review',
  'expo-web-browser',
  'idb-keyval',
  'react-native-quick-crypto',
  'react-native-webview',
]

// An entry with nothing but ignores leaves those files out of the whole configuration, while
// ignores beside files narrows that one entry.
module.exports = defineConfig([
  expo,
  { files: ['**/*.js'], languageOptions: { globals: { __dirname: 'readonly', module: 'writable', require: 'readonly' } } },
  { files: ['e2e/phone/*.js', 'tools/phone/*.js'], languageOptions: { globals: { phone: 'writable', print: 'readonly', HermesInternal: 'readonly' } } },
  { ignores: ['dist*/*', 'tmp/*', 'test-results/*', 'android/*', 'ios/*', 'playwright-report/*'] },
  {
    files: ['**/*.{ts,tsx}'],
    rules: {
      '@typescript-eslint/array-type': 'off',
      '@typescript-eslint/consistent-type-imports': ['error', { fixStyle: 'separate-type-imports' }],
      'import/no-cycle': 'error',
      'import/order': [
        'error',
        {
          alphabetize: { order: 'asc', caseInsensitive: true },
          'newlines-between': 'always',
          groups: [
            ['builtin', 'external'],
            ['parent', 'sibling', 'index'],
          ],
        },
      ],
    },
  },
  {
    files: ['**/*.{ts,tsx}'],
    ignores: ['platform/**', '**/*.test.{ts,tsx}'],
    rules: { 'no-restricted-imports': ['error', { patterns: [{ group: phoneModules, message: 'Use the module in platform/.' }] }] },
  },
  {
    files: ['{core-shim,login-ui,platform,src,ui-kit,wallet-core}/**/*.{ts,tsx}'],
    ignores: ['**/*.test.{ts,tsx}', 'src/testing/**'],
    plugins: { layers },
    rules: { 'layers/order': 'error' },
  },
])
