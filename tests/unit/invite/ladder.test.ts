/*
 * Covers the texts of an invitation activity: the state of a reward step, the reason an activity
 * is closed, and masked names.
 */
import type { InviteActivity } from '@contract/records/invitation'
import { closedText, getProgressTip, getUserName } from '@/domain/invite/ladder'
import { expect, it } from 'vitest'

/**
 * The activity's times are in seconds, hence the division by 1000.
 */
const now = Date.now() / 1000
const running = { start_time: now - 60, end_time: now + 60, is_open: 0, status: 1, invite_count: 0, receive_prize: ['7'] }
const activity = (more: object) => ({ ...running, ...more }) as unknown as InviteActivity

// Counts may come as text. With 1 friend of 3 the step asks for 2 more, and from 3 on it offers
// the reward.
it.each([
  [0, 3, '邀请3人即可获得', 'reinvite'],
  [1, 3, '再邀请2人即可获得', 'reinvite'],
  ['3', '3', '点击领取', ''],
  [5, 3, '点击领取', ''],
])('with %s friends of %s the step says %s', (invite_count, user_num, text, status) => {
  expect(getProgressTip(activity({ invite_count }), { id: 8, image: '', user_num, sort: 0 })).toEqual({ text, status, show: true })
})

// The received list holds '7' and the step has 7. A received step still shows with sort 2 but is
// hidden with sort 3.
it('knows a received reward by its id, however it is written', () => {
  const rung = { id: 7, image: '', user_num: 1, sort: 2 }
  expect(getProgressTip(activity({ invite_count: 1 }), rung).text).toBe('已领取')
  expect(getProgressTip(activity({ invite_count: 1 }), { ...rung, sort: 3 }).show).toBe(false)
})

// Status 0 is checked before the clock, so an activity not yet begun is not called over.
it.each([
  ['running', {}, undefined],
  ['not begun, whatever its end', { status: 0, end_time: now - 1 }, '活动未开始'],
  ['not open', { is_open: '1' }, '活动未开始'],
  ['over by the clock', { end_time: now - 1 }, '活动已结束'],
  ['ended early', { status: 2 }, '活动已结束'],
])('an activity that is %s', (_state, more, text) => expect(closedText(activity(more))).toBe(text))

it('masks long names only', () => {
  expect(['张三', '张三丰', '哈哈哈', '', undefined].map(getUserName)).toEqual(['张三', '张**丰', '哈**哈', '', ''])
})
