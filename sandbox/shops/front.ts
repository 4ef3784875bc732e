/*
 * Builds the page that opens when somebody enters a shop. The route finds the shop, notes the
 * visit and answers with the profile and a template of blocks. The blocks are put together from
 * the shop's goods in order of appeal, its coupons and whatever extras are listed for its id.
 * Sections with nothing to show are left out, not sent empty.
 */
import { api } from '../api'
import { offersOf } from '../coupons/offers'
import { films } from '../films'
import { illustration } from '../pictures/scenes'
import { serve, type Call } from '../serve'
import { block, decorate, gap, goodsBlock, icon, opens, slide, title, type Draft } from '../storefront/blocks'
import { couponBlock } from '../storefront/coupons'
import type { Shop } from './data'
import { shopAsked, shopProfile } from './profile'
import { goodsOfShop } from './shelves'
import { noteVisit } from './visits'

/**
 * Goods among these are kept out of the new arrivals, so a shop with four goods or fewer has no
 * such section.
 */
const BEST = 4
const NEW = 6

/** What single shops put up besides their goods. */
const extras: Record<number, (shop: Shop) => Draft[]> = {
  // Functions, so the blocks are made when the page is asked for. A shop without an entry adds
  // nothing.
  1: () => [title('看看怎么煮'), block('video', { url: films.tea.url, pic_url: films.tea.cover, interval: 10 })],
  // The shop's id is written into the link as well and has to match the key.
  2: ({ name }) => [
    block('modal', {
      status: '1',
      show: 0,
      list: [{ ...opens('/pages/store/goods/goods?mch_id=2', name), pic_url: illustration('tea', 'wine', { width: 900, height: 1100, title: '冬藏养元 入店有礼' }), face_id: 212 }],
    }),
  ],
  4: () => [title('新手爸妈看过来'), block('video', { url: films.herbs.url, pic_url: films.herbs.cover, interval: 10 })],
}

/** The shop's own page; one that has nothing on sale yet has nothing to decorate it with. */
function decoration(call: Call, shop: Shop): Draft[] {
  const goods = goodsOfShop(call.world, shop)
  // Must come before the offer below, which reads the first of the goods without asking whether
  // there is one.
  if (!goods.length) return []
  const coupons = offersOf(shop.id).map(({ id }) => id)
  // toSorted leaves goods in order of appeal, which the slices here and below rely on. With seven
  // goods, the four best go first and the other three are new arrivals.
  const newest = goods.toSorted((one, other) => other.novelty - one.novelty).filter((one) => !goods.slice(0, BEST).includes(one))
  const link = `/pages/store/goods/goods?mch_id=${shop.id}`
  // The banner advertises the most appealing product in the shop's own tone.
  const offer = { title: goods[0].family.name, subtitle: goods[0].family.points.slice(0, 2).join(' '), action: '进店选购', tone: shop.tone, products: [goods[0].look] }
  return [
    block('banner', { style: 1, height: 300, fill: 1, interval: 10, banner_list: [slide(offer, `/pages/goods/goods?id=${goods[0].id}`, 200 + shop.id)] }),
    block('nav', {
      count: 4,
      col: 1,
      backgroundColor: '#ffffff',
      interval: 10,
      nav_list: [[
        icon('全部商品', 'gift', shop.tone, link),
        icon('商品分类', 'grid', shop.tone, `/pages/store/classify/classify?mch_id=${shop.id}`),
        icon('店铺介绍', 'store', shop.tone, `/pages/store/introduce/introduce?mch_id=${shop.id}`),
        icon('领券中心', 'coupon', shop.tone, '/pages/coupon-list/coupon-list'),
      ]],
    }),
    ...(coupons.length ? [couponBlock(call, 1, coupons)] : []),
    title('店主推荐', '回头客最多的几样'),
    goodsBlock(call, [{ name: '店主推荐', ids: goods.slice(0, BEST).map(({ id }) => id) }], { list_style: 2 }),
    ...(extras[shop.id]?.(shop) ?? []),
    ...(newest.length
      ? [title('新品上架'), goodsBlock(call, [{ name: '新品上架', ids: newest.slice(0, NEW).map(({ id }) => id) }], { list_style: 1 })]
      : []),
    gap(16),
  ]
}

export const shopFront = serve(api.shop.shop_index, (call) => {
  const shop = shopAsked(call)
  // Owners looking at their own shop are not noted. This comes after shopAsked, so a shop that is
  // unknown or closed gets no visit either.
  if (call.user?.id !== shop.ownerId) noteVisit(call.world, shop.id, call.user?.id)
  return { list: shopProfile(call, shop), template: decorate(0, shop.name, decoration(call, shop)).template }
})
