/*
 * Checks that values put into a hosted page's address come out unchanged on the other side.
 */
import { expect, test } from 'vitest'
import { hostedAddress, userQuery } from '@/domain/hostedPages/hostedAddress'
import { setStorage } from '@/platform/storage'

test('a hosted page reads what its address was given, whatever signs a name holds', () => {
  const user = { id: 5, nickname: '100%&小满#=?+ ' }
  setStorage('USER_INFO', user)
  const address = hostedAddress('pages/myPromotion/withdrawal?headTitle=提现', { type: 2, source: 'app', ...userQuery() })
  // The page's query lies inside the hash. The capture group keeps everything after the first ?,
  // even if another ? follows.
  const read = new URLSearchParams(new URL(address).hash.split(/\?(.*)/s)[1])
  expect(JSON.parse(read.get('userInfo')!)).toEqual(user)
  expect([...read.keys()]).toEqual(['headTitle', 'type', 'source', 'token', 'statusBarHeight', 'userInfo', 't'])
  expect([read.get('headTitle'), read.get('token')]).toEqual(['提现', ''])
})
