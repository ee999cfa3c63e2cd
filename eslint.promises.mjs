import reactHooks from 'eslint-plugin-react-hooks'
import tseslint from 'typescript-eslint'

/**
 * Reports promises that nobody awaits. This rule has a run of its own without ESLint's cache, because a change in one file can cause
 * an error in another: a function becomes asynchronous, and its callers don't await it.
 */
export default tseslint.config(
  {
    files: ['**/*.{ts,tsx,mts}'],
    plugins: {'react-hooks': reactHooks},
    extends: [tseslint.configs.base],
    languageOptions: {parserOptions: {project: true}},
    linterOptions: {reportUnusedDisableDirectives: 'off'},
    rules: {'@typescript-eslint/no-floating-promises': 'error'},
  },
  {ignores: ['dist/', 'build/', 'release/', 'android/', 'ios/', '.expo/']},
)
