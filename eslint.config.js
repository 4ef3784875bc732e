/*
 * Sets the lint rules of the project. The recommended TypeScript and Vue presets come first and
 * the project's own blocks after them, because a later block wins where two set the same rule. Vue
 * files are read by the Vue parser, which hands their scripts to the TypeScript one.
 */
import vue from 'eslint-plugin-vue'
import globals from 'globals'
import ts from 'typescript-eslint'

/**
 * Closed to each layer in the table below, so a new folder of pages has to be added here to be
 * kept out of them.
 */
const pages = ['@/pages/*', '@/promotion/*', '@/douYin/*', '@/packet/*', '@/desk/*']
/**
 * A key names folders of src, parted by commas, and its value the imports closed to them:
 * src/store may import @/utils but not @/components.
 */
const layers = {
  platform: ['@/utils/*', '@/store/*', '@/domain/*', '@/components/*', ...pages, '@contract/*', '@sandbox/*'],
  'utils,store,domain': ['@/components/*', ...pages, '@sandbox/*'],
  components: [...pages, '@sandbox/*'],
}

export default ts.config(
  { ignores: ['dist', '.cache', 'test-results', 'src/components.d.ts'] },
  ...ts.configs.recommended,
  ...vue.configs['flat/essential'],
  {
    files: ['**/*.vue'],
    languageOptions: { parserOptions: { parser: ts.parser } },
  },
  {
    languageOptions: { globals: { ...globals.browser, ...globals.node } },
    rules: {
      'vue/multi-word-component-names': 'off',
      // A model handed to a component is shared, not owned by its parent.
      'vue/no-mutating-props': ['error', { shallowOnly: true }],
      'no-undef': 'off',
      'prefer-const': 'error',
      eqeqeq: ['error', 'smart'],
      '@typescript-eslint/no-explicit-any': 'error',
      // The type check reports these, and sooner.
      '@typescript-eslint/no-unused-vars': 'off',
      '@typescript-eslint/no-empty-object-type': ['error', { allowInterfaces: 'always' }],
    },
  },
  {
    files: ['src/**/*.{ts,vue}'],
    rules: {
      'no-restricted-syntax': [
        'error',
        {
          selector: 'VariableDeclarator[init.name="apiTable"]',
          message: 'Name the group, as in apiTable.user: the whole table would weigh on the first tab.',
        },
      ],
    },
  },
  ...Object.entries(layers).map(([folders, closed]) => ({
    files: folders.split(',').map((folder) => `src/${folder}/**/*.{ts,vue}`),
    rules: {
      'no-restricted-imports': ['error', { patterns: [{ group: closed, message: 'Imports run one way only.' }] }],
    },
  })),
  {
    files: ['contract/**/*.ts', 'sandbox/**/*.ts'],
    rules: {
      'no-restricted-imports': ['error', { patterns: [{ group: ['@/*', '**/src/*'], message: 'Shares only contract/.' }] }],
    },
  },
)
