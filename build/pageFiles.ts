import { existsSync } from 'node:fs'
import { resolve } from 'node:path'
import type { Plugin } from 'vite'
import { pageRegistry } from '../src/registry/index.ts'

const MODULE = 'virtual:page-files'

/** Serves a map from each registered path to the import of its file, for the pages whose file exists. */
export function pageFiles(root: string, eager: string[]): Plugin {
  const fileOf = (path: string) => resolve(root, 'src', `${path}.vue`)
  return {
    name: 'page-files',
    resolveId: (id) => (id === MODULE ? `\0${MODULE}` : undefined),
    load(id) {
      if (id !== `\0${MODULE}`) return
      const built = pageRegistry.map((page) => page.path).filter((path) => existsSync(fileOf(path)))
      const statics = built.filter((path) => eager.includes(path))
      return [
        ...statics.map((path, i) => `import eager${i} from ${JSON.stringify(fileOf(path))}`),
        'export const pageFiles = {',
        ...statics.map((path, i) => `  ${JSON.stringify(path)}: () => eager${i},`),
        ...built
          .filter((path) => !eager.includes(path))
          .map(
            (path) => `  ${JSON.stringify(path)}: () => import(${JSON.stringify(fileOf(path))}).then((m) => m.default),`,
          ),
        '}',
      ].join('\n')
    },
    configureServer(server) {
      const known = new Set(pageRegistry.map((page) => fileOf(page.path)))
      const refresh = (file: string) => {
        if (!known.has(file)) return
        const module = server.moduleGraph.getModuleById(`\0${MODULE}`)
        if (module) server.moduleGraph.invalidateModule(module)
        server.ws.send({ type: 'full-reload' })
      }
      server.watcher.on('add', refresh)
      server.watcher.on('unlink', refresh)
    },
  }
}
