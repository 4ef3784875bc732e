/*
 * Checks which promoter fields goodsShareLink adds to a link. promoter_type 1 becomes
 * distribution_flag 2, and 2 becomes 3. With type 0, or without a token, none of the three
 * parameters is added, not even the mch_id.
 */
import { expect, test } from 'vitest'
import { goodsShareLink } from '@/domain/sharing/shareLinks'
import { settings } from '@/settings'

const token = { distribution_token: '1002-seal', mch_id: 8 }

test.each([
  ['a shopper', { promoter_type: 0, ...token }, ''],
  ['a promoter of the platform', { promoter_type: 1, ...token }, '&distribution_flag=2&distribution_token=1002-seal&mch_id=8'],
  ['a promoter of a shop', { promoter_type: 2, ...token }, '&distribution_flag=3&distribution_token=1002-seal&mch_id=8'],
  ['a promoter without a token', { promoter_type: 2, mch_id: 8 }, ''],
])('%s shares what binds to him and nothing else', (_, sharer, promoter) => {
  const link = goodsShareLink('promotion/miaosha/goods/goods', { goods_id: 1001, ...sharer })
  expect(link).toBe(`${settings.web_url}promotion/miaosha/goods/goods?id=1001&share_type=1${promoter}`)
})
