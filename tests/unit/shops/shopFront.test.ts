import { expect, it } from 'vitest'
import { isDrawnInShops } from '@/domain/shops/useShopFront'

const picture = { pic_url: '/a.png' }
const popup = { status: '1', show: 0, list: [picture] }

it.each([
  ['goods', {}, true],
  ['miaosha', {}, false],
  ['time', {}, false],
  ['modal', popup, true],
  ['modal', { ...popup, status: 1 }, false],
  ['modal', { ...popup, show: 1 }, false],
  ['modal', { ...popup, list: [] }, false],
  ['modal', null, false],
])('a shop shows a block %s with %j: %s', (type, param, isDrawn) => {
  expect(isDrawnInShops({ type, type_id: 1, param })).toBe(isDrawn)
})
