import { api } from '../api'
import { goodsOnSale } from '../catalogue/aisles'
import { shownPrice } from '../catalogue/listings'
import { offersOf } from '../coupons/offers'
import type { Domain } from '../domains'
import { pageOf } from '../paging'
import { serve, whole } from '../serve'
import { shopSettings } from '../shop/data'
import type { World } from '../world'
import { shops, type Shop } from './data'

const SHOWN = 6

function shopWindow(world: World, shop: Shop) {
  const goods = goodsOnSale(world).filter((one) => one.shop === shop.id)
  const [coupon] = offersOf(shop.id)
  return {
    ...shop,
    goods_sales: goods.reduce((sum, { sales }) => sum + sales, 0),
    coupon: coupon?.name ?? '',
    goods_list: goods
      .toSorted((one, other) => other.appeal - one.appeal)
      .slice(0, SHOWN)
      .map((one) => ({ id: one.id, cover_pic: one.pictures[0], price: shownPrice(one) })),
  }
}

const partners = shops.filter(({ id }) => id)

export const shopDirectory: Domain = {
  routes: [
    serve(api.shopsList, ({ world, query }) => {
      const keyword = query.text('keyword')
      const sells = (shop: Shop) => goodsOnSale(world).some(({ title, shop: id }) => id === shop.id && title.includes(keyword))
      const found = partners.filter((shop) => shop.name.includes(keyword) || sells(shop))
      const size = Math.min(50, query.number('pageSize', 20))
      const { list, page_count } = pageOf(found.length ? found : partners, query, size, 'current')
      return { data: list.map((shop) => shopWindow(world, shop)), last_page: page_count, is_match: found.length ? 1 : 0 }
    }),
    serve(api.customer_service, ({ query }) => {
      const address = decodeURIComponent(shopSettings.store.option.web_service_url)
      return whole({
        code: 0,
        data: null,
        customer_service: encodeURIComponent(`${address}&mch_id=${query.number('mch_id')}`),
      })
    }),
  ],
}
