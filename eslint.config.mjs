import reactHooks from 'eslint-plugin-react-hooks'
import tseslint from 'typescript-eslint'

export default tseslint.config(
  {ignores: ['dist/', 'build/', 'release/', 'android/', 'ios/', '.expo/', '**/*.js', '**/*.cjs', '**/*.mjs']},
  ...tseslint.configs.recommended,
  reactHooks.configs.flat.recommended,
  {
    rules: {
      '@typescript-eslint/no-unused-vars': [
        'error',
        {argsIgnorePattern: '^_', varsIgnorePattern: '^_', caughtErrors: 'none', ignoreRestSiblings: true},
      ],
      '@typescript-eslint/no-require-imports': 'off',
    },
  },
  {
    // Other titles import files that they share with `quillet` by relative paths, because `#title` is the title itself.
    files: ['src/**', 'titles/**'],
    ignores: ['titles/!(quillet)/**'],
    rules: {'no-restricted-imports': ['error', {patterns: [{group: ['../*'], message: 'Import by #/folder/file.'}]}]},
  },
)
