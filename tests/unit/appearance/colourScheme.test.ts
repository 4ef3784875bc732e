import type { ColorScheme } from '@contract/records/colorScheme'
import { expect, test } from 'vitest'
import { coloursOf } from '@/domain/appearance/colourScheme'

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
