/*
 * Covers two rules of a shop's front: which blocks are drawn, and whose word counts on following a
 * shop. The second is a race between a record requested earlier and a tap, played out with an
 * answer that the test holds back.
 */
import { expect, it } from 'vitest'
import { apiTable } from '@/domain/server/apiTable'
import { askForShop, changFollow, isFollowed } from '@/domain/shops/following'
import { isDrawnInShops } from '@/domain/shops/useShopFront'
import { setStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'

const picture = { pic_url: '/a.png' }
const popup = { status: '1', show: 0, list: [picture] }

// A popup needs the status '1' as a string, show at 0 and at least one picture. Each row breaks
// one of these, and a missing param must not throw.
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

it('stays followed when a record comes that had left the server before the tap', async () => {
  const shop = { id: 2, is_follow: 0 }
  const reply = { code: 0, data: { list: shop } }
  let letGo = () => {}
  const server = fakeServer()
  // The answer waits until letGo() is called, so the record is asked for before the tap and
  // arrives after it.
  server.answer(apiTable.shop.introduce, () => new Promise((resolve) => (letGo = () => resolve(reply))))
  setStorage('ACCESS_TOKEN', 'T1')
  const late = askForShop(apiTable.shop.introduce, '2')
  await changFollow(shop)
  letGo()
  await late
  expect(isFollowed(shop)).toBe(true)
  // Asked for after the tap, the same record is believed again and undoes the following.
  server.answer(apiTable.shop.introduce, reply)
  await askForShop(apiTable.shop.introduce, '2')
  expect(isFollowed(shop)).toBe(false)
})
