/*
 * Checks gift cards from the secret that a user types to the balance and the expiry. Balances are
 * read from the purse in hundredths of a yuan, while the API gives amounts as text in yuan.
 */
import { api } from '@sandbox/api'
import { purseOf } from '@sandbox/funds/accounts'
import { expect, it } from 'vitest'
import { shopper } from './shopper'

const DAY = 86_400_000

it('opens a card once, however its secret is typed, and tells its owner from others', async () => {
  const lin = shopper(1001)
  const activate = (card_secret: string, who = lin) => who.post(api.giftCard.cardActivate, { card_secret })
  const before = purseOf(lin.world, 1001).giftCard
  // Differs from the valid secret in its last character only.
  expect((await activate('JHLP8K3M2Q7X')).msg).toBe('卡密不正确，请核对后重新输入')
  // Small letters, hyphens and spaces are ignored in a secret.
  expect((await activate('jhlp-8k3m 2q7w')).data).toMatchObject({ type: 2, amount: '100.00' })
  expect((await activate('JHLP8K3M2Q7W')).msg).toContain('该卡已激活，')
  expect((await activate('JHLP8K3M2Q7W', lin.as(1002))).msg).toContain('已被激活')
  // 100.00 yuan are 10,000 hundredths; the two repeated attempts have added nothing.
  expect(purseOf(lin.world, 1001).giftCard - before).toBe(100_00)
})

it('lists what adds up to the balance, and lets no card be exchanged after its end', async () => {
  const lin = shopper(1001)
  const cards = async (type: number) => (await lin.get(api.giftCard.cardSecretList, { type })).data
  // The levers act for the shop's staff and take their values as text.
  lin.sandbox.levers.act('reward-gift-card', { user_id: '1001', amount: '30' })
  const { gift_card_amount, list } = await cards(2)
  // Of the samples, 50 yuan have been spent.
  expect(list.reduce((sum, { amount }) => sum + Number(amount), -50)).toBe(Number(gift_card_amount))

  await lin.post(api.giftCard.cardActivate, { card_secret: 'JHTH6M4WX9PA' })
  expect((await cards(1)).list[0]).toMatchObject({ use_desc: '未兑换', period_validity: 2 })
  lin.sandbox.levers.moveClock(365 * DAY)
  expect((await cards(1)).list[0]).toMatchObject({ use_desc: '已过期' })
  // No goods are chosen either, yet the answer speaks of the expiry, so that is checked first.
  expect(await lin.post(api.giftCard.exchangeSubmit, { mch_list: [], card_secret: 'JHTH6M4WX9PA' })).toMatchObject({
    msg: '提货卡已过期',
  })
})
