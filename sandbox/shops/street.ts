/*
 * Lists the partner shops that have a counter, nearest first if the request names a place. Shops
 * are measured, filtered and sorted before paging, and the goods are gathered just for the page
 * that goes out. The banners above the list are the same for everybody.
 */
import { api } from '../api'
import { pageOf } from '../paging'
import { banner, type Offer } from '../pictures/scenes'
import { serve } from '../serve'
import { lookOf } from '../storefront/blocks'
import { distance, distanceText } from '../stores/nearStores'
import { partnerShops } from './shops'
import { shopWindow } from './window'

const PAGE = 20
/** In metres. Shops further away are not around the corner any more. */
const NEAR = 60_000

const streetBanner = (offer: Offer, page_url: string) => ({
  page_name: offer.title,
  page_url,
  pic_url: banner(offer, 1404, 480),
})

/**
 * Drawn once at load time and shared by all answers.
 */
const streetBanners = [
  streetBanner(
    { title: '家门口的好店', subtitle: '进店逛逛 下单寄到家', action: '看看有哪些', tone: 'leaf', products: [lookOf('感冒灵颗粒')] },
    '/pages/store-list/index',
  ),
  streetBanner(
    { title: '初禾母婴生活馆', subtitle: '满150减20 安心陪伴', action: '进店逛逛', tone: 'coral', products: [lookOf('棉柔巾')] },
    '/pages/store/index/index?mch_id=4',
  ),
]

/** Around the place that the request names, or all in their order without one. */
export const shopStreet = serve(api.default.store_street, ({ world, query }) => {
  // False if the request has no latitude, which the lines below take as no place.
  const place = query.has('latitude') && { lat: query.number('latitude'), lng: query.number('longitude') }
  // A shop without a place is left out in either case. When the request names none, all distances
  // are 0, so the filter keeps everything and the stable sort leaves the order alone.
  const near = partnerShops(world)
    .flatMap((shop) => (shop.place ? [{ shop, away: place ? distance(place, shop.place) : 0 }] : []))
    .filter(({ away }) => away < NEAR)
    .sort((one, other) => one.away - other.away)
  const { list, page_count } = pageOf(near, query, PAGE)
  return {
    banner: streetBanners,
    list: list.map(({ shop, away }) => {
      const { id, name, logo, score, goods_list } = shopWindow(world, shop)
      // Empty without a place, so that the 0 from above isn't shown as a distance.
      return { id, name, logo, score, goods_list, address: shop.address, distance: place ? distanceText(away) : '' }
    }),
    page_count,
  }
})
