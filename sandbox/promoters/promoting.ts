/*
 * Answers the promoter's pages: his link and poster, goods worth sharing, orders, cash history,
 * withdrawals and customers. The type kept by promotion decides what a user gets, while balances
 * come from the commission purse of the 'promoter' scheme and customers from the ties. Amounts are
 * reckoned in fen and turned into yuan texts on the way out.
 */
import type { PromotedGoods } from '../../contract/records/promoter'
import { api } from '../api'
import { goodsOnSale } from '../catalogue/aisles'
import { fromPrice } from '../catalogue/prices'
import { sharedOrders } from '../commission/orders'
import { cashRows, commissionPurse } from '../commission/purse'
import { tieOf } from '../commission/ties'
import { yuan } from '../money'
import { pageOf } from '../paging'
import { topicPoster } from '../pictures/topicPoster'
import { guarded, refuse, type UserCall } from '../serve'
import { users } from '../users/user'
import { withdrawalOffer } from '../withdrawals/offer'
import { withdraw } from '../withdrawals/withdrawals'
import { commissionOn, promotion } from './promoters'
import { sharedLink } from './sharedLink'
import { promoterWallet } from './wallet'

const PAGE = 10

function invitation({ world, user, request }: UserCall) {
  const link = sharedLink(world, user, 'pages/index/index')
  // The poster needs a full address, so the link is put behind the site's hash and resolved
  // against the request's own origin; the returned link stays a bare app path.
  const poster = topicPoster({
    title: '好药好生活，来霁禾健康看看',
    desc: '正品药品 · 在线药师 · 新人见面礼',
    link: new URL(`/site/#/${link}`, request.url).href,
    invitation: '长按识别，领见面礼',
    from: `${user.nickname}邀请您`,
  })
  return { link, poster }
}

function promoted({ world, user, body }: UserCall) {
  // Negotiable goods, suppliers' goods and drugs marked 'rx' are left out. Filtering and sorting
  // come before paging, so that page_count and the order hold for the whole list.
  const all = goodsOnSale(world)
    .filter(({ negotiable, supplier, family }) => !negotiable && !supplier && family.drug?.mark !== 'rx')
    .map((goods) => ({ goods, price: fromPrice(goods) }))
    .sort((one, other) => other.goods.appeal - one.goods.appeal)
  const { list, page_count } = pageOf(all, body, PAGE)
  // Users who do not promote may read this list too: their commission is 0 and the links carry no
  // token.
  return {
    page_count,
    list: list.map(({ goods: { id, title, pictures, shop }, price }): PromotedGoods => ({
      id,
      name: title,
      pic_url: pictures[0],
      price: yuan(price),
      commission: yuan(commissionOn(world, user, price)),
      link: sharedLink(world, user, 'pages/goods/goods', { id, mch_id: shop }),
    })),
  }
}

/**
 * Stops anyone who does not promote before cash_detail, get_price or withdraw goes further. Each
 * of them calls it anew, so the free amount is read within the same request.
 */
function purseOf({ world, user }: UserCall) {
  if (!promotion(world, user.id).type) refuse('您还不是推广员，请先申请')
  return commissionPurse(world, user.id, 'promoter')
}

/** What a promoter finds on his pages of the companion site. */
export const promoting = [
  guarded(api.national_distribution.promotion_data, (call) => {
    const { type: promoter_type } = promotion(call.world, call.user.id)
    // A user of type 0 gets empty texts here but still his wallet, so the page can offer him to
    // apply.
    const { link, poster } = promoter_type ? invitation(call) : { link: '', poster: '' }
    return { promoter_type, wallet: promoterWallet(call.world, call.user.id), link, poster }
  }),
  guarded(api.national_distribution.promotion_goods, promoted),
  guarded(api.national_distribution.promotion_orders, ({ world, user, body }) => pageOf(sharedOrders(world, user.id, 'promoter'), body, PAGE)),
  guarded(api.national_distribution.cash_detail, (call) => ({
    total_price: yuan(purseOf(call).free),
    ...pageOf(cashRows(call.world, call.user.id, 'promoter'), call.body, PAGE),
  })),
  guarded(api.national_distribution.get_price, (call) => withdrawalOffer(call, 'promoter', purseOf(call).free)),
  guarded(api.national_distribution.withdraw, (call) => {
    withdraw(call, 'promoter', purseOf(call).free)
    return null
  }),
  guarded(api.national_distribution.my_customer, ({ world, user }) => ({
    list: [...users(world).values()]
      .filter(({ id }) => {
        const tie = tieOf(world, id)
        // Customers tied to the same person as a distributor are not listed.
        return tie?.scheme === 'promoter' && tie.by === user.id
      })
      .map(({ nickname, avatar_url }) => ({ nickname, avatar_url })),
  })),
]
