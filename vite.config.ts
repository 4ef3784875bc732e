import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vite'
import { apiAddresses } from './build/apiAddresses.ts'
import { builtPages } from './build/builtPages.ts'
import { rpxToVw } from './build/rpx.ts'

const at = (path: string) => fileURLToPath(new URL(path, import.meta.url))

/** The control set needs no registration: `u-popup` is `src/components/u/u-popup/u-popup.vue`. */
function controlOf(tag: string) {
  const name = tag.replace(/(?!^)([A-Z])/g, '-$1').toLowerCase()
  return /^u-(.*)/.test(name) ? at(`./src/components/u/${name}/${name}.vue`) : undefined
}

/**
 * What many pages share comes in few files: each costs a page that opens more than its size. The app's own first code
 * stays apart, or the first tab would wait for all of it.
 */
const sharedCode = [
  { name: 'app', tags: ['$initial' as const], priority: 2 },
  {
    name: 'controls',
    test: /\/src\/(components\/(u|lists|stateBlock)\/|components\/[A-Z]\w*\.vue|utils\/|domain\/loading\/|settings\.ts)/,
    minShareCount: 4,
    priority: 1,
  },
  // These two stand on the home tab, which is not to wait for what only pages need.
  { name: 'trade', test: /\/src\/((components|domain)\/goods\/\w+|components\/works\/LikeButton)\.(vue|ts)/, minShareCount: 4 },
  { name: 'sale', test: /\/src\/(components|domain)\/(goods\/page|cart|coupons|shops|customerService)\//, minShareCount: 4 },
  { name: 'works', test: /\/src\/(components|domain)\/(works|topics)\//, minShareCount: 4 },
]

export default defineConfig({
  resolve: {
    alias: { '@contract': at('./contract'), '@sandbox': at('./sandbox'), '@': at('./src') },
  },
  plugins: [
    // Vant's lazy image components alone would need the options API.
    vue({ features: { optionsAPI: false } }),
    components({ dirs: [], dts: 'src/components.d.ts', resolvers: [VantResolver(), controlOf] }),
    apiAddresses(),
    builtPages(at('.'), { eager: ['pages/startPage/index', 'pages/index/index'], likely: ['pages/goods/goods'] }),
  ],
  css: { postcss: { plugins: [rpxToVw()] } },
  // A fixed list, since a package found late would reload the page.
  optimizeDeps: { noDiscovery: true, include: ['vue', 'vant', 'vant/es', '@vant/touch-emulator', 'dompurify'] },
  build: {
    target: 'es2022',
    modulePreload: { polyfill: false },
    reportCompressedSize: false,
    assetsInlineLimit: 2048,
    rolldownOptions: {
      // What several pages share may lie in one file and still be fetched only when it is wanted.
      checks: { pluginTimings: false, ineffectiveDynamicImport: false },
      output: {
        codeSplitting: { groups: sharedCode },
        // The first code lists the files of all that may follow, and short names keep that list short.
        chunkFileNames: 'assets/[hash].js',
        assetFileNames: 'assets/[hash][extname]',
      },
    },
  },
})
