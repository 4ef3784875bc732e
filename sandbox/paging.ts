import type { Fields } from './fields'

/** The page that a request asks for, counted from 1. */
export function pageOf<T>(all: T[], query: Fields, size: number, name = 'page') {
  const page = Math.max(1, Math.floor(query.number(name, 1)))
  return { list: all.slice((page - 1) * size, page * size), page_count: Math.ceil(all.length / size) }
}
