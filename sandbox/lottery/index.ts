/*
 * Shows prizes to their winner and to the shop's desk. The user's routes list his winnings, claim
 * goods and follow a parcel, and those for cash are joined in from `payouts`. The desk gathers
 * what waits to be sent over all users, and each entry carries the fields that the `send-prize`
 * act needs to find the prize again.
 */
import type { Parcel } from '../../contract/records/order'
import { api } from '../api'
import type { Domain } from '../domain'
import { act } from '../levers'
import { carrierOf, parcelNo, stepsOf } from '../orders/parcels'
import { pageOf } from '../paging'
import { guarded, refuse } from '../serve'
import { users } from '../users/user'
import { claimGoods, prizesToSend, sendPrize } from './claims'
import { instructions } from './data'
import { payouts } from './payouts'
import { winningRecord } from './winningRecord'
import { ownWinning, winnings, type Winning } from './winnings'

const PAGE = 20

/**
 * Nothing of the parcel is stored: it is worked out at each request from the winning, which must
 * have both a sending time and an address.
 */
function parcelOf(winning: Winning, now: number): Parcel {
  const { id, sentAt, sentTo } = winning
  if (!sentAt || !sentTo) refuse('奖品尚未发货')
  // The last step gives the status and the list is then turned round, so there must be at least
  // one step.
  const steps = stepsOf(sentAt, sentTo.city, now)
  return {
    express: carrierOf(winning),
    express_no: parcelNo(id),
    status_text: steps.at(-1)!.state,
    name: sentTo.name,
    mobile: sentTo.mobile,
    address: sentTo.address,
    alibaba: 0,
    list: steps.map(({ step }) => step).toReversed(),
  }
}

/**
 * The fields come back as the strings that the desk handed out, hence the numbers made of them
 * here.
 */
const send = act('send-prize', '寄出', (world, { user_id, winning_id }) =>
  sendPrize(world, Number(user_id), Number(winning_id)),
)

export const lottery: Domain = {
  routes: [
    ...payouts,
    guarded(api.lottery.user_winning, ({ world, user, query }) => {
      // Paging comes first, so that records are built for the entries of this page alone.
      const { list, page_count } = pageOf(winnings(world, user.id), query, PAGE)
      return { list: list.map((winning) => winningRecord(world, user.id, winning)), page_count, instructions }
    }),
    guarded(api.lottery.exchange_prize, claimGoods),
    guarded(api.lottery.express_info, ({ world, user, body, now }) =>
      parcelOf(ownWinning(world, user.id, body.number('winning_id')), now),
    ),
  ],
  acts: [send],
  desk(app, world) {
    app.get('/prizes', (c) =>
      c.json(
        [...users(world).values()].flatMap(({ id: user_id, nickname }) =>
          prizesToSend(world, user_id).map(({ id, name }) => ({
            fields: { user_id: String(user_id), winning_id: String(id) },
            subject: name,
            detail: nickname,
            acts: [{ name: send.name, title: send.title }],
          })),
        ),
      ),
    )
  },
}
