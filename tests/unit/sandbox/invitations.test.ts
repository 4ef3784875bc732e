/*
 * Drives the invitation endpoints of the sandbox as a sharer and the people around him, and checks
 * counts, gifts and rewards in the replies. User 1002 is the sharer; friends reach him either
 * through a login that carries his `invite_token` or through the `friend-joins` lever. Whoever
 * else acts is built on his sandbox, so that what one request changes shows in the next.
 */
import { LOGIN_ENDED } from '@contract/api/endpoint'
import { InviteStatus } from '@contract/records/invitation'
import { api } from '@sandbox/api'
import { couponsOf } from '@sandbox/coupons/wallet'
import { sendFreely, sentCodes } from '@sandbox/sms/codes'
import { expect, it } from 'vitest'
import { shopper } from './shopper'

const activity = { activity_id: 1 }

/** 周大勇, who has invited nobody yet. */
function inviter() {
  const zhou = shopper(1002)
  return {
    ...zhou,
    detail: async () => (await zhou.get(api.invite.invitationInfo, activity)).data,
    // Pulls the lever once per turn, so `joins()` followed by `joins(4)` makes five friends.
    joins: (times = 1) => {
      for (let i = 0; i < times; i++) zhou.sandbox.levers.act('friend-joins', { user_id: '1002' })
    },
  }
}

it('gives whoever registers through a link his gift once, and counts him for the sharer', async () => {
  const zhou = inviter()
  const { invite_token } = await zhou.detail()
  const visitor = shopper(undefined, zhou.sandbox)
  // The sharer's token stands before the spread, so a token among the credentials replaces it, as
  // `othersLink` does below.
  const logIn = async (credentials: object) =>
    (await visitor.post(api.passport.app_login, { invite_token, ...credentials })).data
  const mobile = '13912345678'
  // A code is sent before each login and entry 0 is used at once, so this relies on that entry
  // being the valid one.
  const byCode = (link = {}) => {
    sendFreely(zhou.world, mobile)
    return logIn({ mobile, mobile_code: sentCodes(zhou.world)[0]!.code, ...link })
  }

  const friend = await byCode()
  expect(friend.invitation).toMatchObject({ is_new: true, image: expect.any(String), params: { sub_price: 18 } })
  const other = shopper(1003, zhou.sandbox)
  const sharedByOther = async () => (await other.get(api.invite.invitationInfo, activity)).data
  const { invite_token: othersLink, invite_count } = await sharedByOther()
  // Until he uses a login, he may not have heard of any.
  expect(await byCode({ invite_token: othersLink })).toMatchObject({ is_new: 1, invitation: { is_new: true } })
  // He registered through the first link, so a login through another one adds nothing to that
  // sharer's count.
  expect((await sharedByOther()).invite_count).toBe(invite_count)
  // This is the first request made under his own login; it turns the next answer from `is_new: 1`
  // into `is_new: 0`.
  await visitor.as(friend.id).get(api.invite.invitationInfo, activity)
  expect(await byCode()).toMatchObject({ is_new: 0, invitation: { is_new: false } })
  // Three logins with a link have gone by, and the gift is still there once.
  expect(couponsOf(zhou.world, friend.id).filter(({ name }) => name === '好友见面礼')).toHaveLength(1)

  // An account that existed before is answered as not new, while the sharer gets null for his own
  // link.
  expect((await logIn({ mobile: '13800001001', password: 'jihe1001' })).invitation).toEqual({ is_new: false })
  expect((await logIn({ mobile: '13800001002', password: 'jihe1002' })).invitation).toBeNull()
  expect(Number((await zhou.detail()).invite_count)).toBe(1)
  const { data: friends } = await zhou.get(api.invite.invitationInviteRecord, activity)
  // Two friends are listed though only one is counted.
  expect(friends.map(({ status }) => status)).toEqual([2, 1])
})

it('never takes the token of an invitation for a login, nor a made-up one for an invitation', async () => {
  const zhou = inviter()
  const { invite_token } = await zhou.detail()
  const thief = await zhou.sandbox.fetch(new Request(`http://shop${api.invite.invitationReceive}`, { method: 'POST', headers: { token: invite_token } }))
  expect(await thief.json()).toMatchObject({ code: LOGIN_ENDED })

  // Logging in with the untouched token would give `{ is_new: false }`, as in the first test; null
  // shows that the altered one is not accepted.
  const fields = { mobile: '13800001001', password: 'jihe1001', invite_token: invite_token.replace('1002', '1003') }
  expect((await zhou.post(api.passport.app_login, fields)).data.invitation).toBeNull()
})

it('hands out each reward once, and begins anew only after the last', async () => {
  const zhou = inviter()
  const receive = (prize_id: number) => zhou.post(api.invite.invitationReceive, { ...activity, source: 1, prize_id })
  zhou.joins()
  // One friend suffices for prize 11 but not for 12. The claims are awaited from left to right, so
  // the last one meets a prize already received.
  expect([(await receive(12)).code, (await receive(11)).code, (await receive(11)).code]).toEqual([1, 0, 1])
  expect((await zhou.post(api.invite.invitationAgainJoin, activity)).code).toBe(1)

  // With five friends the batch brings two more rewards, and only then is a new start accepted.
  zhou.joins(4)
  expect((await zhou.post(api.invite.invitationBatchReceive, { ...activity, source: 1 })).data).toHaveLength(2)
  expect((await zhou.post(api.invite.invitationAgainJoin, activity)).code).toBe(0)
  expect(await zhou.detail()).toMatchObject({ invite_count: 0, receive_prize: [] })
})

it('runs on where it would end, and keeps who was invited and what was received', async () => {
  const zhou = inviter()
  zhou.joins(3)
  const reward = { ...activity, source: 1, prize_id: 11 }
  await zhou.post(api.invite.invitationReceive, reward)
  const { end_time } = await zhou.detail()
  // `end_time` counts seconds and `now()` milliseconds, hence the factor before the difference is
  // taken.
  zhou.sandbox.levers.moveClock(Number(end_time) * 1000 - zhou.world.now())
  const next = await zhou.detail()
  expect(next).toMatchObject({ status: InviteStatus.Running, invite_count: 3, receive_prize: [11] })
  expect(Number(next.end_time)).toBeGreaterThan(Number(end_time))
  zhou.joins()
  expect((await zhou.detail()).invite_count).toBe(4)
})
