/*
 * Feeds distances through the header look, handing each step the look before it, because 1 stays
 * clear after clear but full after full.
 */
import { expect, it } from 'vitest'
import { headerLook, type HeaderLook } from '@/domain/authors/headerLook'

it('colours the header by how far the tabs are away', () => {
  const looks = [0, 1, 2, 99, 100, 200, 201, 1, 0].reduce<HeaderLook[]>(
    (before, top) => [...before, headerLook(top, 200, before.at(-1) ?? 'clear')],
    [],
  )
  expect(looks).toEqual(['clear', 'clear', 'tinted', 'tinted', 'full', 'full', 'full', 'full', 'clear'])
})
