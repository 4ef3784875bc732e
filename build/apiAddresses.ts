import type { Plugin } from 'vite'
import { createApiTable } from '../contract/api/apiTable.ts'

const SERVER_BASE = 'apiServerBase'

/** In code, and in what Vue makes of a template. */
const USE = /\b(?:_unref\(apiTable\)|apiTable)\.(\w+)(\.\w+)?/g

type Addresses = string | { [key: string]: Addresses }

/**
 * Writes each address where the app asks for it: the table of all endpoints would be a good part of the code that the
 * first tab waits for.
 */
export function apiAddresses(): Plugin {
  const table: Record<string, Addresses> = createApiTable('')

  const written = (part: Addresses): string =>
    typeof part === 'string'
      ? `(${SERVER_BASE} + ${JSON.stringify(part)})`
      : `({ ${Object.entries(part).map(([key, inner]) => `${key}: ${written(inner)}`)} })`

  function inPlace(text: string, name: string, key = '') {
    const group = table[name]
    if (!group) return text
    if (typeof group === 'string') return written(group) + key
    const address = group[key.slice(1)]
    return address ? written(address) : written(group) + key
  }

  return {
    name: 'api-addresses',
    apply: 'build',
    transform: {
      filter: { id: /\/src\//, code: 'apiTable' },
      handler: (code) => ({
        code: `import { serverBase as apiServerBase } from '@/serverBase'\n${code.replace(USE, inPlace)}`,
        map: null,
      }),
    },
  }
}
