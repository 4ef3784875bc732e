/*
 * Joins the routes about partner shops into one domain and adds two of its own: the shop search
 * and the address of a shop's customer service. The search finds shops by name or by what they
 * sell, and falls back on all partners when nothing fits.
 */
import { api } from '../api'
import { goodsOnSale } from '../catalogue/aisles'
import type { Domain } from '../domain'
import { pageOf } from '../paging'
import { serve, whole } from '../serve'
import { shopSettings } from '../shop/data'
import type { Shop } from './data'
import { storeDetail } from '../stores/storeCards'
import { following } from './followed'
import { shopFront } from './front'
import { introducing } from './profile'
import { shopShelves } from './shelves'
import { findShop, partnerShops } from './shops'
import { shopStreet } from './street'
import { shopWindow } from './window'

export const shopDirectory: Domain = {
  routes: [
    shopStreet,
    storeDetail,
    ...following,
    shopFront,
    ...introducing,
    ...shopShelves,
    serve(api.shopsList, ({ world, query }) => {
      const keyword = query.text('keyword')
      // An empty keyword is part of any title or name, so it finds all partners.
      const sells = (shop: Shop) => goodsOnSale(world).some(({ title, shop: id }) => id === shop.id && title.includes(keyword))
      const partners = partnerShops(world)
      const found = partners.filter((shop) => shop.name.includes(keyword) || sells(shop))
      // 20 unless the app asks for another number, and 50 at most.
      const size = Math.min(50, query.number('pageSize', 20))
      const { list, page_count } = pageOf(found.length ? found : partners, query, size, 'current')
      // With is_match at 0 the app can tell that the list is the fallback and not a result.
      return { data: list.map((shop) => shopWindow(world, shop)), last_page: page_count, is_match: found.length ? 1 : 0 }
    }),
    serve(api.customer_service, ({ world, query }) => {
      const id = query.number('mch_id')
      // Decoded first, so that mch_id joins the plain address and the whole is encoded once.
      // Otherwise its percent signs would be encoded again.
      const address = decodeURIComponent(shopSettings.store.option.web_service_url)
      // A shop that has no chat gets an empty address.
      return whole({
        code: 0,
        data: null,
        customer_service: findShop(world, id)?.hasNoChat ? '' : encodeURIComponent(`${address}&mch_id=${id}`),
      })
    }),
  ],
}
