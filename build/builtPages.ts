import { existsSync } from 'node:fs'
import { resolve } from 'node:path'
import type { Plugin } from 'vite'
import { firstPages } from '../src/registry/firstPages.ts'
import { pageRegistry } from '../src/registry/index.ts'

const FIRST = 'virtual:first-pages'
const FURTHER = 'virtual:further-pages'

/**
 * Serves the registered pages, each with the import of its file if there is one. The `eager` ones come with the app's
 * own code, the tabs at a tap; a list of all others would be a good part of what the first tab waits for, so it stands
 * in a module of its own.
 */
export function builtPages(root: string, eager: string[]): Plugin {
  const fileOf = (path: string) => resolve(root, 'src', `${path}.vue`)
  const icons = JSON.stringify(resolve(root, 'src/styles/icons.css'))
  const known = new Set(pageRegistry.map((page) => fileOf(page.path)))

  function write(pages: typeof pageRegistry) {
    const imports: string[] = []
    const entries = pages.map(({ path, sample, ...style }) => {
      const file = JSON.stringify(fileOf(path))
      const entry = JSON.stringify({ path, ...style }).slice(1, -1)
      if (!existsSync(fileOf(path))) return `{ ${entry} }`
      if (!eager.includes(path)) return `{ ${entry}, view: () => Promise.all([import(${file}), import(${icons})]).then(([file]) => file.default) }`
      imports.push(`import view${imports.length} from ${file}`)
      return `{ ${entry}, view: () => view${imports.length - 1} }`
    })
    return `${imports.join('\n')}\nexport default [${entries.join(',\n')}]`
  }

  return {
    name: 'built-pages',
    resolveId: (id) => ([FIRST, FURTHER].includes(id) ? `\0${id}` : undefined),
    load(id) {
      if (id === `\0${FIRST}`) return write(firstPages)
      if (id === `\0${FURTHER}`) return write(pageRegistry.filter((page) => !firstPages.includes(page)))
    },
    configureServer(server) {
      const refresh = (file: string) => {
        if (!known.has(file)) return
        for (const id of [FIRST, FURTHER]) {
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
