import { api } from '../../api'
import type { Domain } from '../../domains'
import { pageOf } from '../../paging'
import { goodsPoster } from '../../pictures/goodsPoster'
import { yuan } from '../../money'
import { serve } from '../../serve'
import { groupCategories } from './data'
import { groupGoods, groupGoodsNamed, groupPrice, type GroupGoods } from './offers'
import { groupCard } from './records'

const PAGE = 8

const categoryOf = ({ goods }: GroupGoods) => Math.floor(goods.family.category / 100)

export const groupBuying: Domain = {
  routes: [
    serve(api.group.good_list, ({ world, query }) => {
      const all = groupGoods(world)
      const wanted = query.number('cid')
      const { list, page_count } = pageOf(wanted ? all.filter((one) => categoryOf(one) === wanted) : all, query, PAGE)
      return {
        page_count,
        data: {
          hot_goods: all.filter(({ offer }) => offer.featured).map(groupCard),
          cat: groupCategories,
          list: list.map(groupCard),
        },
      }
    }),
    serve(api.group.goods_qrcode, ({ world, query, request }) => {
      const { offer, goods } = groupGoodsNamed(world, query.number('goods_id'))
      const { look, title, family, variants } = goods
      const link = new URL(`/site/#/promotion/pt/goods/goods?id=${offer.id}&share_type=1`, request.url).href
      return { pic_url: goodsPoster({ look, title, helps: family.helps, price: yuan(groupPrice(offer.sizes[0], variants[0])), link }) }
    }),
  ],
}
