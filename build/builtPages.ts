import { resolve } from 'node:path'
import type { Plugin } from 'vite'
import type { PageEntry } from '../src/platform/pages/index.ts'
import { firstPages } from '../src/registry/firstPages.ts'
import { pageRegistry } from '../src/registry/index.ts'

const FIRST = 'virtual:first-pages'
const FURTHER = 'virtual:further-pages'

/**
 * Serves the registered pages, each with the import of its file. The views of the `eager` ones come with the app's own
 * code. A list of all others would be a good part of what the first tab waits for, so it stands in a module of its own;
 * until then the app knows no more of its tabs than their style. A first tap on one of the `likely` pages does not wait
 * for that list.
 */
export function builtPages(root: string, { eager, likely }: { eager: string[]; likely: string[] }): Plugin {
  const fileOf = (path: string) => resolve(root, 'src', `${path}.vue`)
  const styles = JSON.stringify(resolve(root, 'src/styles/further.css'))
  const isEager = ({ path }: PageEntry) => eager.includes(path)
  const isLikely = ({ path }: PageEntry) => likely.includes(path)
  const importOf = ({ path }: PageEntry) =>
    `() => Promise.all([import(${JSON.stringify(fileOf(path))}), import(${styles})]).then(([file]) => file.default)`

  function write(pages: PageEntry[], viewOf: (page: PageEntry) => string | undefined) {
    const entries = pages.map((page) => {
      const { sample, ...entry } = page
      const view = viewOf(page)
      return view ? `{ ${JSON.stringify(entry).slice(1, -1)}, view: ${view} }` : JSON.stringify(entry)
    })
    return `export default [${entries.join(',\n')}]`
  }

  function writeFirst() {
    const imports = eager.map((path, index) => `import view${index} from ${JSON.stringify(fileOf(path))}`)
    const viewOf = (page: PageEntry) => {
      if (isEager(page)) return `() => view${eager.indexOf(page.path)}`
      return isLikely(page) ? importOf(page) : undefined
    }
    return [...imports, write([...firstPages, ...pageRegistry.filter(isLikely)], viewOf)].join('\n')
  }

  const writeFurther = () => write(pageRegistry.filter((page) => !isEager(page) && !isLikely(page)), importOf)

  return {
    name: 'built-pages',
    resolveId: (id) => ([FIRST, FURTHER].includes(id) ? `\0${id}` : undefined),
    load(id) {
      if (id === `\0${FIRST}`) return writeFirst()
      if (id === `\0${FURTHER}`) return writeFurther()
    },
  }
}
