/*
 * Gives each user three shakes a day, drawn by luck from weighted lots, and hands out a coupon
 * where the lot has one. Turns and prizes are kept per user and start over on a new day. The desk
 * acts let somebody choose the next lot, for one user or with user id 0.
 */
import { createBases } from '../../contract/api/endpoint'
import type { ShakeDay, ShakeTurn } from '../../contract/records/games'
import { off, type CouponOffer } from '../coupons/data'
import { dayOf } from '../days'
import { act } from '../levers'
import { giveCoupon } from '../lottery/giveCoupon'
import { luckOf, type Lot } from '../lottery/luck'
import { guarded, refuse, type UserCall } from '../serve'
import { userSlice, type World } from '../world'
import { inWords } from './prizes'

const TURNS = 3
const activity = { type: 3, name: '摇一摇' }

const lots: (Lot & { offer?: CouponOffer })[] = [
  { id: 1, weight: 4, offer: off('摇一摇暖心券', 3, 0, 3) },
  { id: 2, weight: 3, offer: off('摇一摇满减券', 8, 59, 7) },
  { id: 3, weight: 1, offer: off('摇一摇大吉券', 18, 129, 7) },
  { id: 4, weight: 2 },
]
const luck = luckOf(lots)

const player = userSlice(() => ({ day: '', turns: 0, won: [] as ShakeDay['won'], last: { id: '', prize: null as ShakeTurn['prize'] } }))

function today({ world, user, now, body }: UserCall) {
  if (body.number('id') !== 1) refuse('活动不存在')
  const me = player(world, user.id)
  const day = dayOf(now)
  // The last turn is kept over the change of day, so its answer can still be asked for again.
  if (me.day !== day) Object.assign(me, { day, turns: 0, won: [] })
  return me
}

const stateOf = ({ turns, won }: ReturnType<typeof today>): ShakeDay => ({ left: TURNS - turns, won })

/** A turn whose answer got lost is asked for again by its number, and stays the same. */
function shake(call: UserCall): ShakeTurn {
  const { world, user, body } = call
  const me = today(call)
  const id = body.text('turn_id')
  // A turn without an id counts as a new one each time, as it cannot be told from a repeat.
  if (!id || id !== me.last.id) {
    // The limit holds for new turns only; a repeat of the third still gets its answer.
    if (me.turns >= TURNS) refuse('今天的三次都摇完啦，明天再来')
    const { offer } = luck.draw(world, user.id)
    me.turns++
    // Lot 4 has no offer, so it gives null and yet uses up a turn.
    me.last = { id, prize: offer ? inWords(giveCoupon(world, user.id, offer, activity)) : null }
    if (me.last.prize) me.won = [me.last.prize, ...me.won]
  }
  return { ...stateOf(me), prize: me.last.prize }
}

const { api } = createBases('/')

export const shaking = {
  routes: [guarded(api<ShakeDay>('shake/index'), (call) => stateOf(today(call))), guarded(api<ShakeTurn>('shake/turn'), shake)],
  acts: [
    act('next-shake', '下次摇到', (world, { user_id = '0', prize_id }) => luck.choose(world, Number(user_id), Number(prize_id))),
  ],
  // A lot without an offer is listed as well, so that a miss can be chosen too.
  prizes: (world: World) =>
    lots.map(({ id, offer }) => ({ id, name: offer?.name ?? '没有摇到', isNext: luck.next(world)?.id === id })),
}
