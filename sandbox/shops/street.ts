import { api } from '../api'
import { pageOf } from '../paging'
import { banner, type Offer } from '../pictures/scenes'
import { serve } from '../serve'
import { lookOf } from '../storefront/blocks'
import { distance, distanceText, type Point } from '../stores/nearStores'
import { shops } from './data'
import { shopWindow } from './window'

const PAGE = 20
/** In metres. Shops further away are not around the corner any more. */
const NEAR = 60_000

/** Where the partners have their counters. */
const counters: Record<number, Point & { address: string }> = {
  1: { lng: 120.1094, lat: 30.2731, address: '杭州市西湖区竹径路66号云岫里一层' },
  2: { lng: 120.1633, lat: 30.2462, address: '杭州市上城区清河里118号' },
  3: { lng: 120.1968, lat: 30.1897, address: '杭州市滨江区江澜路205号睿衡大厦' },
  4: { lng: 120.0958, lat: 30.2902, address: '杭州市西湖区桂雨路39号禾光里二层' },
  5: { lng: 120.2107, lat: 30.2528, address: '杭州市上城区锦屏路72号' },
  6: { lng: 120.1023, lat: 30.2839, address: '杭州市西湖区听荷路8号' },
}

const streetBanner = (offer: Offer, page_url: string) => ({
  page_name: offer.title,
  page_url,
  pic_url: banner(offer, 1404, 480),
})

const streetBanners = [
  streetBanner(
    { title: '家门口的好店', subtitle: '进店逛逛 下单就近送', action: '看看有哪些', tone: 'leaf', products: [lookOf('感冒灵颗粒')] },
    '/pages/store-list/index',
  ),
  streetBanner(
    { title: '初禾母婴生活馆', subtitle: '满150减20 安心陪伴', action: '进店逛逛', tone: 'coral', products: [lookOf('棉柔巾')] },
    '/pages/store/index/index?mch_id=4',
  ),
]

const openShops = shops.flatMap((shop) => (counters[shop.id] ? [{ ...counters[shop.id], shop }] : []))

/** Around the place that the request names, or all in their order without one. */
export const shopStreet = serve(api.default.store_street, ({ world, query }) => {
  const place = query.has('latitude') && { lat: query.number('latitude'), lng: query.number('longitude') }
  const near = openShops
    .map((counter) => ({ ...counter, away: place ? distance(place, counter) : 0 }))
    .filter(({ away }) => away < NEAR)
    .sort((one, other) => one.away - other.away)
  const { list, page_count } = pageOf(near, query, PAGE)
  return {
    banner: streetBanners,
    list: list.map(({ shop, address, away }) => {
      const { id, name, logo, score, goods_list } = shopWindow(world, shop)
      return { id, name, logo, score, goods_list, address, distance: place ? distanceText(away) : '' }
    }),
    page_count,
  }
})
