/*
 * Checks that links can be built, read back and resolved without harm to the values they carry.
 */
import { describe, expect, it } from 'vitest'
import { buildLink, parseLink, resolvePath } from '@/platform/pages/link'

describe('page links', () => {
  // Only the first = splits a field, and empty fields are skipped. Escapes that do not decode stay
  // as written while their neighbours are decoded, and + remains a plus.
  it.each([
    ['/a?id=7', { id: '7' }],
    ['/a?q=a=b&&x', { q: 'a=b', x: '' }],
    ['/a?u=http://b/?c=1#d', { u: 'http://b/?c=1#d' }],
    ['/a?n=%E9%98%BF%20%zz%2&p=1+1', { n: '阿 %zz%2', p: '1+1' }],
    ['/a?n=%25E9&m=%FF%E9%98%BF', { n: '%E9', m: '%FF阿' }],
  ])('reads %s', (link, options) => {
    expect(parseLink(link).options).toEqual(options)
  })

  it('hands over any value unharmed and leaves ordinary ones as they are', () => {
    const name = '5%&10ml=#?"{}"+%E9'
    expect(parseLink(buildLink('/a', { name, id: 3, none: undefined })).options).toEqual({ name, id: '3' })
    // Only what would break the link is escaped, so JSON text stays readable.
    expect(buildLink('/a', { list: '[{"id":1}]' })).toBe('/a?list=[{"id":1}]')
  })

  it('starts relative paths from the folder of the page in front', () => {
    const from = 'pages/balance/balance'
    // Dots count from pages/balance, the folder of the page; a path without them counts from the
    // root.
    expect(['./detail/detail', '../cart/cart', 'pages/cart/cart', '/pages/cart/cart'].map((p) => resolvePath(p, from))).toEqual([
      'pages/balance/detail/detail',
      'pages/cart/cart',
      'pages/cart/cart',
      'pages/cart/cart',
    ])
  })
})
