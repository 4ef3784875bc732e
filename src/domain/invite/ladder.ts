/*
 * Works out from an activity's figures what its ladder of rewards shows: how many friends are
 * missing, what can be claimed and whether the activity is open. The texts double as signals,
 * since other modules compare them to decide what a tap does. Figures pass through Number before
 * they are compared, as they may come as text.
 */
import { InviteStatus, type InviteActivity, type InviteRung } from '@contract/records/invitation'
import { serverNow } from '@/store/serverClock'

export const CLAIM = '点击领取'
export const CLAIMED = '已领取'
export const ENDED = '活动已结束'
export const COMING = '活动未开始'

/**
 * Compared as numbers, so that "7" and 7 are the same reward.
 */
const hasReceived = ({ receive_prize }: InviteActivity, { id }: InviteRung) => receive_prize.some((one) => Number(one) === Number(id))

/** How far the user is from a reward. */
export function getProgressTip(activity: InviteActivity | undefined, rung: InviteRung) {
  if (!activity || ![0, 1, 2].includes(Number(rung.sort))) return { text: '', show: false, status: '' }
  const count = Number(activity.invite_count)
  // With 5 needed and 3 invited, the tip asks for 2 more and opens with 再; with nobody invited yet
  // it asks for 5 without that word.
  const missing = Number(rung.user_num) - count
  if (missing > 0) return { text: `${count ? '再' : ''}邀请${missing}人即可获得`, show: true, status: 'reinvite' }
  return { text: hasReceived(activity, rung) ? CLAIMED : CLAIM, show: true, status: '' }
}

/**
 * Relies on the last prize being the one that needs the most friends. Without prizes there is no
 * top to reach.
 */
export const isTopReached = ({ prizes, invite_count }: InviteActivity) =>
  !!prizes.length && Number(invite_count) >= Number(prizes.at(-1)!.user_num)

export const isAllReceived = ({ prizes, receive_prize }: InviteActivity) => receive_prize.length >= prizes.length

/** Why nobody can be invited at present. */
export function closedText({ start_time, end_time, is_open, status }: InviteActivity) {
  const now = serverNow() / 1000
  // Tested first, so an activity that counts as not begun is never called ended. The clock runs in
  // milliseconds and the activity's times in seconds, hence the division above.
  if (now < Number(start_time) || Number(is_open) === 1 || Number(status) === InviteStatus.Coming) return COMING
  return now > Number(end_time) || Number(status) === InviteStatus.Ended ? ENDED : undefined
}

export function getUserName(nickname: string | null | undefined) {
  // Spread into whole code points, so that an emoji is not cut in half. "Annabel" becomes "A**l",
  // and names of one or two signs stay whole.
  const signs = [...(nickname ?? '')]
  return signs.length > 2 ? `${signs[0]}**${signs.at(-1)}` : signs.join('')
}
