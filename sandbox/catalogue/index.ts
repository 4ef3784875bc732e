/*
 * Puts together the catalogue's routes and the levers that change its shelves. Routes for a single
 * article go through `wanted`, which refuses what is not on sale, while the levers go through
 * `named`, which also finds withdrawn goods. Both look among the goods of the beginning first and
 * then among those that the world has added.
 */
import type { AttrGroup, ChosenAttr } from '../../contract/records/goods'
import { api } from '../api'
import type { Domain } from '../domain'
import { rebatePoster, wantsRebatePoster } from '../invitations/rebate'
import { act } from '../levers'
import { yuan } from '../money'
import { pageOf } from '../paging'
import { goodsPoster } from '../pictures/goodsPoster'
import { chatIcon } from '../pictures/icons'
import { sharedLink } from '../promoters/sharedLink'
import { refuse, serve, type Call } from '../serve'
import type { World } from '../world'
import { goodsIn } from './addedGoods'
import { aisles, goodsOnSale } from './aisles'
import { isWithin } from './categories'
import { groupIds } from './family'
import type { Goods } from './goods'
import { related } from './listings'
import { fromPrice } from './prices'
import { goodsRecord } from './record'
import { isOnSale, setOnSale, setStock } from './shelves'

/**
 * The neighbours are cut to this number before they are divided into pages.
 */
const RELATED = 40

/**
 * `name` is the field of the request that holds the id, as routes call it differently. Unknown and
 * withdrawn goods get the same refusal.
 */
function wanted({ world, query }: Pick<Call, 'world' | 'query'>, name: string): Goods {
  const goods = goodsIn(world, query.number(name))
  return goods && isOnSale(world, goods) ? goods : refuse('商品不存在或已下架')
}

/** What stands nearest on the shelves, then what is asked for in the same words. */
function nearTo(call: Call, { id, family }: Goods): Goods[] {
  // Two points for each shared level of the category, one for each shared word, and the appeal on
  // top to part goods that are otherwise level. Seen from 112, another article in 112 gets 6 for
  // its place, one in 111 gets 4, one in 121 gets 2 and one in 211 nothing.
  const nearness = (other: Goods) => {
    const levels = [family.category, Math.floor(family.category / 10), Math.floor(family.category / 100)]
    const shared = levels.filter((category) => isWithin(other.family.category, category)).length
    return shared * 2 + other.family.words.filter((word) => family.words.includes(word)).length + other.appeal
  }
  // Leaving out the whole family also keeps away the same kind of article from other brands.
  return goodsOnSale(call.world)
    .filter((other) => other.id !== id && other.family !== family)
    .toSorted((one, other) => nearness(other) - nearness(one))
    .slice(0, RELATED)
}

/** The groups of values behind the combinations that a list has shown. */
function groupsBehind(combinations: { attr_list?: ChosenAttr[] }[]): AttrGroup[] {
  // Keyed by the group's id, so groups come out in the order in which the combinations first name
  // them.
  const groups = new Map<number, AttrGroup>()
  for (const { attr_group_id, attr_id, attr_name } of combinations.flatMap(({ attr_list }) => attr_list ?? [])) {
    // Combinations carry only the group's id, so its name is looked up backwards in `groupIds`; an
    // id that is not there is refused.
    const attr_group_name = Object.entries(groupIds).find(([, id]) => id === attr_group_id)?.[0]
    if (!attr_group_name) refuse('商品规格有误')
    const group = groups.get(attr_group_id) ?? { attr_group_id, attr_group_name, attr_list: [] }
    groups.set(attr_group_id, group)
    // Combinations repeat their values: 101 with 201 and 101 with 202 must give one group with 101
    // alone and one with 201 and 202.
    if (!group.attr_list.some((value) => value.attr_id === attr_id)) group.attr_list.push({ attr_id, attr_name })
  }
  return [...groups.values()]
}

/**
 * Does not ask whether the goods are on sale, or the lever that returns withdrawn goods could not
 * find them.
 */
function named(world: World, id: string): Goods {
  return goodsIn(world, Number(id)) ?? refuse(`No goods has the id ${id}`)
}

export const goodsCatalogue: Domain = {
  routes: [
    ...aisles,
    serve(api.default.goods, (call) => goodsRecord(call, wanted(call, 'id'))),
    serve(api.default.return_group_list, ({ body }) => groupsBehind(body.json<{ attr_list?: ChosenAttr[] }[]>('attr', []))),
    serve(api.default.goods_recommend, (call) => {
      const { list, page_count } = pageOf(nearTo(call, wanted(call, 'goods_id')), call.query, 10)
      return { list: list.map((goods) => related(call, goods)), page_count }
    }),
    serve(api.default.goods_detail, () => ({
      url: 'qiyu://chat?qiyu_id=0&qiyu_group_id=1',
      icon: chatIcon,
      copywriting: '咨询',
    })),
    serve(api.default.goods_qrcode, (call) => {
      // Has to come before `wanted`, since the rebate poster is made without looking up any
      // article.
      if (wantsRebatePoster(call)) return { pic_url: rebatePoster(call) }
      const goods = wanted(call, 'goods_id')
      const page = sharedLink(call.world, call.user, 'pages/goods/goods', { id: goods.id, mch_id: goods.shop })
      // The path starts with a slash, so only the origin of the request's address is kept and the
      // link leads back to the host that was asked.
      const link = new URL(`/site/#/${page}`, call.request.url).href
      const { look, title, family } = goods
      return { pic_url: goodsPoster({ look, title, helps: family.helps, price: yuan(fromPrice(goods)), link }) }
    }),
  ],
  acts: [
    act('set-stock', '修改库存', (world, { goods_id, num }) => {
      // Every variant gets the full number; it is not divided among them.
      for (const variant of named(world, goods_id).variants) setStock(world, variant, Number(num))
    }),
    act('withdraw-goods', '下架商品', (world, { goods_id }) => setOnSale(world, named(world, goods_id).id, false)),
    act('return-goods', '重新上架商品', (world, { goods_id }) => setOnSale(world, named(world, goods_id).id, true)),
  ],
}
