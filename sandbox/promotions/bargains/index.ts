/*
 * Serves the bargain pages: the list of offers, one offer with its poster, the rules, and a
 * buyer's bargain as he and his friends see it. Offers are looked up by goods id, running bargains
 * by their own id, which the wire calls order_id. bargain_submit hands out that id and activity
 * takes it back.
 */
import { api } from '../../api'
import type { Domain } from '../../domain'
import { pageOf } from '../../paging'
import '../../pictures/bargain'
import { guarded, serve } from '../../serve'
import { offerPoster } from '../poster'
import { cut, startBargain } from './cutting'
import { bargainRulesText } from './data'
import { cutAsFriend } from './friends'
import { offeredBargain, offeredBargains } from './offers'
import { bargainCard, bargainGoods, bargainRecord, runningRecord } from './records'
import { bargainNamed, bargainsOf, isRunning } from './running'

const PAGE = 10

export const bargaining: Domain = {
  routes: [
    serve(api.bargain.index, ({ world, user, query, now }) => {
      const { list, page_count } = pageOf(offeredBargains(world), query, PAGE)
      // Visitors have no bargains, so the list works without a login.
      const own = user ? bargainsOf(world, user.id) : []
      return {
        goods_list: list.map((one) => bargainCard(world, one)),
        my_goods: own.filter((bargain) => isRunning(bargain, now)).map(runningRecord),
        page_count,
      }
    }),
    serve(api.bargain.goods, (call) => bargainGoods(call, offeredBargain(call.world, call.query.number('goods_id')))),
    serve(api.bargain.qrcode, (call) => {
      const { goods, least } = offeredBargain(call.world, call.query.number('goods_id'))
      return offerPoster(call, 'bargain', { id: goods.id, goods, price: least })
    }),
    serve(api.bargain.setting, () => ({ content: bargainRulesText })),
    guarded(api.bargain.bargain_submit, ({ world, user, body }) => ({
      order_id: startBargain(world, user.id, body.number('goods_id')).id,
    })),
    guarded(api.bargain.activity, (call) => {
      const bargain = bargainNamed(call.world, call.query.number('order_id'))
      // Opening the page is itself the cut, whoever opens it. It comes before the record so that
      // the reply shows the new price; a second visit changes nothing.
      cut(bargain, call.user.id, call.now)
      return bargainRecord(call, bargain)
    }),
  ],
  acts: [cutAsFriend],
}
