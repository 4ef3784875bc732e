/*
 * Answers the storefront's requests about group buying: the list with its categories, one offer's
 * details, a variant's price and pieces, its buyers, a single group and a poster. Offers are
 * looked up through groupGoodsNamed, which refuses those whose goods are off the shelf, and the
 * records module shapes most answers. It also brings in the lever by which a friend joins.
 */
import { api } from '../../api'
import { findVariant } from '../../catalogue/goods'
import type { Domain } from '../../domain'
import { pageOf } from '../../paging'
import { refuse, serve } from '../../serve'
import { offerPoster } from '../poster'
import { groupCategories } from './data'
import { joinGroup } from './friends'
import { buyersOf, groupOf, isMember } from './groups'
import { groupGoods, groupGoodsNamed, groupPrice, sizeNamed, type GroupGoods } from './offers'
import { groupBuyGoods, groupCard, groupPiece, groupRecord } from './records'

const PAGE = 8

/**
 * The hundreds of a category number are its first level: 312 belongs to tab 3.
 */
const categoryOf = ({ goods }: GroupGoods) => Math.floor(goods.family.category / 100)

export const groupBuying: Domain = {
  routes: [
    serve(api.group.good_list, ({ world, query }) => {
      const all = groupGoods(world)
      const wanted = query.number('cid')
      // Only the list is narrowed by category and cut into pages; the hot goods below are taken
      // from all offers.
      const { list, page_count } = pageOf(wanted ? all.filter((one) => categoryOf(one) === wanted) : all, query, PAGE)
      return {
        page_count,
        data: {
          hot_goods: all.filter(({ offer }) => offer.featured).map((one) => groupCard(world, one)),
          cat: groupCategories,
          list: list.map((one) => groupCard(world, one)),
        },
      }
    }),
    serve(api.group.good_details, (call) => groupBuyGoods(call, groupGoodsNamed(call.world, call.query.number('id')))),
    serve(api.group.goods_attr_info, ({ world, query }) => {
      const { offer, goods } = groupGoodsNamed(world, query.number('goods_id'))
      // The ids may arrive as text or as numbers, so they are made numbers before the variant is
      // sought.
      const variant = findVariant(goods, query.json<(number | string)[]>('attr_list', []).map(Number)) ?? refuse('请选择属性')
      return groupPiece(world, sizeNamed(offer, query.number('group_id')), variant)
    }),
    serve(api.group.pt_order_user, ({ world, query }) => {
      const { offer, goods } = groupGoodsNamed(world, query.number('goods_id'))
      // Each buyer appears once, however often he paid. The sales are those of the goods as a
      // whole, not of this offer.
      return { user: buyersOf(world, offer).map(({ avatar_url }) => ({ avatar_url })), sale: goods.sales }
    }),
    serve(api.group.group, (call) => {
      // Any member's order finds the group, but there is none until its leader has paid.
      const group = groupOf(call.world, call.query.number('oid')) ?? refuse('该团不存在或尚未付款')
      // Whoever has paid can look at his group, though its goods have been withdrawn.
      const own = isMember(group, call.user?.id) && { offer: group.offer, goods: group.leader.lines[0].goods }
      return groupRecord(call, group, own || groupGoodsNamed(call.world, group.offer.id))
    }),
    serve(api.group.goods_qrcode, (call) => {
      const { offer, goods } = groupGoodsNamed(call.world, call.query.number('goods_id'))
      // The first size and the first variant set the price, as on the card in the list.
      return offerPoster(call, 'pt', { id: offer.id, goods, price: groupPrice(offer.sizes[0], goods.variants[0]) })
    }),
  ],
  acts: [joinGroup],
}
