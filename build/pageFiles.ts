import { existsSync } from 'node:fs'
import { resolve } from 'node:path'
import type { Plugin } from 'vite'
import { pageRegistry } from '../src/registry/index.ts'

const MODULE = 'virtual:page-files'
const FURTHER = 'virtual:further-page-files'
/** By then the first tab stands, and no tap has to wait. */
const FURTHER_AFTER = 3000

/**
 * Serves a map from each registered path to the import of its file, for the pages whose file exists. The map of all
 * but the `eager` pages would be a good part of the code that the first tab waits for, so it follows later.
 */
export function pageFiles(root: string, eager: string[]): Plugin {
  const fileOf = (path: string) => resolve(root, 'src', `${path}.vue`)
  return {
    name: 'page-files',
    resolveId: (id) => ([MODULE, FURTHER].includes(id) ? `\0${id}` : undefined),
    load(id) {
      if (id !== `\0${MODULE}` && id !== `\0${FURTHER}`) return
      const built = pageRegistry.map((page) => page.path).filter((path) => existsSync(fileOf(path)))
      const [firsts, others] = [true, false].map((isFirst) => built.filter((path) => eager.includes(path) === isFirst))
      const mapOf = (paths: string[], view: (path: string, i: number) => string) =>
        `{${paths.map((path, i) => `${JSON.stringify(path)}: () => ${view(path, i)}`).join(',\n')}}`

      if (id === `\0${FURTHER}`) {
        return `export const pageFiles = ${mapOf(others, (path) => `import(${JSON.stringify(fileOf(path))}).then((m) => m.default)`)}`
      }
      return [
        ...firsts.map((path, i) => `import first${i} from ${JSON.stringify(fileOf(path))}`),
        `const firsts = ${mapOf(firsts, (_, i) => `first${i}`)}`,
        `const further = () => import(${JSON.stringify(FURTHER)}).then((m) => m.pageFiles)`,
        `setTimeout(() => further().catch(() => {}), ${FURTHER_AFTER})`,
        'const later = (path) => async () => (await further())[path]?.()',
        'export const pageFiles = new Proxy(firsts, { get: (known, path) => known[path] ?? later(path) })',
      ].join('\n')
    },
    configureServer(server) {
      const known = new Set(pageRegistry.map((page) => fileOf(page.path)))
      const refresh = (file: string) => {
        if (!known.has(file)) return
        for (const id of [MODULE, FURTHER]) {
          const module = server.moduleGraph.getModuleById(`\0${id}`)
          if (module) server.moduleGraph.invalidateModule(module)
        }
        server.ws.send({ type: 'full-reload' })
      }
      server.watcher.on('add', refresh)
      server.watcher.on('unlink', refresh)
    },
  }
}
