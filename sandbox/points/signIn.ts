import type { SignedIn, SignInRules } from '../../contract/records/points'
import { api } from '../api'
import { dayOf } from '../days'
import { points } from '../funds/accounts'
import { signInReward } from '../funds/data'
import { guarded } from '../serve'
import type { World } from '../world'

const DAY = 86_400_000

const rules: SignInRules = {
  register_integral: 10,
  register_continuation: 7,
  register_reward: 50,
  register_rule: [
    '1. 每天可签到一次，签到即得10积分。',
    '2. 连续签到每满7天，当天额外奖励50积分。',
    '3. 中断一天，连续天数从1重新计算。',
    '4. 签到日期以商城时间为准，积分当天到账。',
  ],
}

/** The ledger knows on which days somebody has signed in. */
const daysOf = (world: World, userId: number) =>
  new Set(
    points
      .entries(world, userId)
      .filter(({ content }) => content === signInReward)
      .map(({ at }) => dayOf(at)),
  )

/** Days in a row up to today, or to yesterday as long as today is open. */
function streakOf(days: Set<string>, now: number) {
  let length = 0
  let day = days.has(dayOf(now)) ? now : now - DAY
  while (days.has(dayOf(day))) {
    length++
    day -= DAY
  }
  return length
}

const earnsBonus = (streak: number) => streak > 0 && streak % rules.register_continuation === 0

const signedIn = (continuation: number): SignedIn => ({ continuation, jiangli: earnsBonus(continuation) ? 1 : 0 })

/** How the user has signed in today, if he has. */
export function signedInToday(world: World, userId: number): SignedIn | null {
  const [days, now] = [daysOf(world, userId), world.now()]
  return days.has(dayOf(now)) ? signedIn(streakOf(days, now)) : null
}

export const signingIn = [
  guarded(api.integralmall.explain, ({ world, user, query, now }) => {
    const [days, today] = [daysOf(world, user.id), dayOf(now)]
    const month = query.text('month') || today.slice(0, 'yyyy-mm'.length)
    return {
      status: days.has(today) ? 1 : 0,
      continuation: streakOf(days, now),
      register: rules,
      today,
      days: [...days].filter((day) => day.startsWith(month)),
    }
  }),
  // Whoever asks again may not have heard that he has signed in.
  guarded(api.integralmall.register, ({ world, user, now }) => {
    const known = signedInToday(world, user.id)
    if (known) return known
    points.book(world, user.id, rules.register_integral, signInReward)
    const streak = streakOf(daysOf(world, user.id), now)
    if (earnsBonus(streak)) points.book(world, user.id, rules.register_reward, '连续签到奖励')
    return signedIn(streak)
  }),
]
