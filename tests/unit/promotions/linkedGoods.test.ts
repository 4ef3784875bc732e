/*
 * Checks how goods and referrer are read from a link or a scanned code, and which referrer is left
 * in storage when the user changes.
 */
import { beforeEach, expect, test } from 'vitest'
import { linkedGoods } from '@/domain/promotions/linkedGoods'
import { rememberFormerUser, removeTracesOfOthers } from '@/domain/session/formerUser'
import { getStorage, setStorage } from '@/platform/storage'

// An earlier referrer, which must survive links that name none.
beforeEach(() => setStorage('UID', '3'))

// The link's own id and uid win over those in the scene, field by field: a link with only an id
// still takes uid 8 from the code. The text 'undefined' counts as no sharer.
test.each([
  ['a plain link', { id: '5' }, '5', '3'],
  ['a link of somebody who shares', { id: '5', uid: '7' }, '5', '7'],
  ['a link of nobody', { id: '5', uid: 'undefined' }, '5', '3'],
  ["a poster's code", { scene: 'id:6,uid:8' }, '6', '8'],
  ['a code without a sharer', { scene: 'id:6' }, '6', '3'],
  ['a code behind a link', { id: '5', scene: 'id:6,uid:8' }, '5', '8'],
  ['both with a sharer', { id: '5', uid: '7', scene: 'id:6,uid:8' }, '5', '7'],
])('%s', (_, options, goods, referrer) => {
  expect([linkedGoods(options), getStorage('UID')]).toEqual([goods, referrer])
})

// When user 2 follows user 1, the stored 3 belongs to the former user and goes, while 7 came from
// a link opened after he had left and stays.
test.each([
  ['a link that was opened since', { id: '5', uid: '7' }, '7'],
  ['no link', { id: '5' }, ''],
])('after another user has left, the next one has his referrer from %s', (_, options, referrer) => {
  rememberFormerUser(1)
  linkedGoods(options)
  removeTracesOfOthers(2)
  expect(getStorage('UID')).toBe(referrer)
})
