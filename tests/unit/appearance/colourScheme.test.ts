/*
 * Checks how a colour scheme from the server turns into the colours of the app, first as a plain
 * conversion and then across a restart. The restart is played by loading the modules a second time
 * against the same fake server, so that whatever the first instance kept has to reach the second
 * from outside module state.
 */
import type { ColorScheme } from '@contract/records/colorScheme'
import { expect, test, vi } from 'vitest'
import { appPageColor, coloursOf } from '@/domain/appearance/colourScheme'
import { apiTable } from '@/domain/server/apiTable'
import { fakeServer } from '../fakeServer'

const scheme: ColorScheme = {
  frontColor: '#e25026',
  headerImg: '',
  headerColor: '#111',
  headerColorType: 1,
  searchColor: '#222',
  backgroundColor: '#333',
  is_open: 1,
  frontIndexColorType: '2',
  frontHealthColorType: 1,
  frontVideoColorType: 1,
}

// Each row overrides part of the scheme above. In the second, a full-width and a plain comma both
// split the pair, and CHANGECOLOR gets the first colour, '#a', as no gradient.
test.each([
  [{}, { HEADERCOLOR: '#111', CHANGECOLOR: '#111', BASEBACKGROUND: '#333' }],
  [
    { headerColorType: '2', headerColor: '#a，#b', backgroundColor: '#c,#d' },
    {
      HEADERCOLOR: 'linear-gradient(180deg,#a 0%,#b 100%)',
      CHANGECOLOR: '#a',
      BASEBACKGROUND: 'linear-gradient(90deg,#c 0%,#d 100%)',
    },
  ],
  [{ headerColorType: 2, is_open: 0 }, { HEADERCOLOR: '#111', CHANGECOLOR: '#111', BASEBACKGROUND: '#333' }],
])('%o', (change, colours) => expect(coloursOf({ ...scheme, ...change })).toMatchObject(colours))

test('the next start begins in the colours of this one, and asks for newer ones until they come', async () => {
  const server = fakeServer()
  const { navigation_bar_color } = apiTable.default
  server.answer(navigation_bar_color, { code: 0, data: scheme })
  await appPageColor()

  // Both modules are imported after the reset, because a globalData imported before it would be
  // another object than the one the new instance fills.
  vi.resetModules()
  const [next, { globalData }] = await Promise.all([import('@/domain/appearance/colourScheme'), import('@/store/globalData')])
  expect(globalData).toMatchObject({ BASECOLOR: '#e25026', SEARCHCOLOR: '#222' })
  server.answer(navigation_bar_color, { code: 0, data: null })
  await next.appPageColor()
  server.answer(navigation_bar_color, { code: 0, data: { ...scheme, frontColor: '#0a7' } })
  // The null reply left the question open, so the first pass asks again and the second does not: 1
  // + 1 + 1 requests.
  for (let show = 0; show < 2; show++) await next.appPageColor()
  expect(globalData.BASECOLOR).toBe('#0a7')
  expect(server.sent(navigation_bar_color)).toHaveLength(3)
})
