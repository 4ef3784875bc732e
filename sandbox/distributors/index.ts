/*
 * Connects the distributors' pages to the terms, the purse and the team. Applying, checking and
 * joining go through the status, which may make the user a distributor on the way. The pages about
 * money and the promotion code go through the purse instead, which refuses anybody who is not one
 * yet. Amounts are kept in fen and turned into yuan only in the answers.
 */
import { api } from '../api'
import { distributorAgreement } from '../articles/legal'
import { sharedOrders } from '../commission/orders'
import { cashRows, commissionPurse } from '../commission/purse'
import { tieOf } from '../commission/ties'
import type { Domain } from '../domain'
import { yuan } from '../money'
import { pageOf } from '../paging'
import { topicPoster } from '../pictures/topicPoster'
import { sharerToken } from '../promoters/tokens'
import { guarded, refuse, serve, type UserCall } from '../serve'
import { users } from '../users/user'
import { withdrawalOffer } from '../withdrawals/offer'
import { withdraw } from '../withdrawals/withdrawals'
import { applicationPicture, menus, slides } from './data'
import { apply, distributorActs, distributorTasks, statusOf, stillToSpend, terms } from './distributors'
import { isDistributor } from './standing'
import { teamOf } from './team'

const PAGE = 15

/**
 * Looks at the stored standing alone. Somebody who has just met the condition is still refused
 * here until check, join or apply has worked out his status.
 */
function purseOf({ world, user }: UserCall) {
  if (!isDistributor(world, user.id)) refuse('您还不是分销商，请先申请')
  return commissionPurse(world, user.id, 'distributor')
}

/**
 * The token in the link tells who shared it, and the flag beside it that he did so as a
 * distributor.
 */
function promotionCode({ world, user, request }: UserCall) {
  const page = `pages/index/index?distribution_flag=1&distribution_token=${sharerToken(world, user, 'distributor')}`
  // The leading slash replaces the path of the request but keeps its host, so the link leads back
  // to the server that was asked. The page stands behind the # and is resolved by the site in the
  // browser.
  const link = new URL(`/site/#/${page}`, request.url).href
  const pic_url = topicPoster({
    title: `${user.nickname} 邀您一起逛霁禾健康`,
    desc: '正品好药，药师在线，附近门店可自提',
    link,
    invitation: '长按识别，进入霁禾',
    from: '霁禾健康 · 好友推荐',
    subject: 'family',
    tone: 'leaf',
  })
  return { link, pic_url }
}

/** Users who bring others to the shop and earn by what their team buys. */
export const distributors: Domain = {
  routes: [
    serve(api.share.index, ({ world }) => ({ share_condition: terms(world).condition })),
    guarded(api.share.check, ({ world, user }) => ({
      status: statusOf(world, user.id),
      share: { pic_url_1: applicationPicture },
      user_info: { parent: users(world).get(tieOf(world, user.id)?.by ?? 0)?.nickname ?? '' },
      poor_money: yuan(stillToSpend(world, user.id)),
      goods_id: terms(world).goodsId,
      agreement_id: distributorAgreement.id,
    })),
    guarded(api.share.apply, (call) => {
      // Applying gives no result of its own. It either refuses or the answer is null, also for
      // somebody who already waits.
      apply(call)
      return null
    }),
    guarded(api.share.join, ({ world, user }) => (statusOf(world, user.id) === 1 ? null : refuse('您还不是分销商，请先申请'))),
    guarded(api.share.myshare, (call) => {
      // One reading of the purse serves all three amounts, so they belong to the same moment.
      const { free, withdrawn, unsettled } = purseOf(call)
      return {
        price: { price: yuan(free), cash_price: yuan(withdrawn) },
        order_money_un: yuan(unsettled),
        custom: { menus },
        banner: slides,
      }
    }),
    guarded(api.share.myorder, ({ world, user, query }) => pageOf(sharedOrders(world, user.id, 'distributor', query.number('status')), query, PAGE)),
    guarded(api.share.myteam, ({ world, user, query }) => pageOf(teamOf(world, user.id, query.number('level')), query, PAGE)),
    guarded(api.share.mydetail, (call) => ({
      total_price: yuan(purseOf(call).free),
      ...pageOf(cashRows(call.world, call.user.id, 'distributor', call.query.number('status')), call.query, PAGE),
    })),
    guarded(api.share.get_price, (call) => withdrawalOffer(call, 'distributor', purseOf(call).free)),
    guarded(api.share.withdraw, (call) => {
      // The purse is read before the withdrawal starts, so a user who is not a distributor is
      // turned away first, and the free amount is fresh and not taken from the request.
      withdraw(call, 'distributor', purseOf(call).free)
      return null
    }),
    guarded(api.share.myqrcode, (call) => {
      // Called only for its refusal: the amounts are not needed, but without it anybody could get
      // a code.
      purseOf(call)
      return promotionCode(call)
    }),
  ],
  acts: distributorActs,
  // Mounted among the controls, next to the acts that answer these tasks.
  desk(app, world) {
    app.get('/distributors', (c) => c.json(distributorTasks(world)))
  },
}
