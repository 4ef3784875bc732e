import { expect, it } from 'vitest'
import { headerLook, type HeaderLook } from '@/domain/authors/headerLook'
import { fitIntro } from '@/domain/authors/introText'

it('colours the header by how far the tabs are away', () => {
  const looks = [0, 1, 2, 99, 100, 200, 201, 1, 0].reduce<HeaderLook[]>(
    (before, top) => [...before, headerLook(top, 200, before.at(-1) ?? 'clear')],
    [],
  )
  expect(looks).toEqual(['clear', 'clear', 'tinted', 'tinted', 'full', 'full', 'full', 'full', 'clear'])
})

it('cuts an introduction without leaving half a sign', () => {
  const text = '一'.repeat(29)
  expect(fitIntro(`${text}二三`)).toBe(`${text}二`)
  expect(fitIntro(`${text}🌿`)).toBe(text)
})
