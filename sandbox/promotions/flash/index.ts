/*
 * Answers the storefront's requests about flash sales: the sales by slot, recommendations, one
 * sale's details and buyers, the price of a variant and a poster. Requests for a single sale go
 * through offerIn, which refuses an unknown sale or goods off the shelf before prices or pieces
 * are worked out. These routes only read the pieces; ordering takes them elsewhere. The moment of
 * the call decides which slots count, so it is handed down instead of being read anew.
 */
import { api } from '../../api'
import { findVariant } from '../../catalogue/goods'
import { momentOf } from '../../days'
import type { Domain } from '../../domain'
import { yuan } from '../../money'
import { pageOf } from '../../paging'
import { refuse, serve, whole, type Call } from '../../serve'
import { buyersOf } from '../offeredRecord'
import { offerPoster } from '../poster'
import { flashGoods, flashRow } from './records'
import { allFlashPieces, flashOffer, flashOffers, flashPieces, flashPrice, soldPieces, type FlashOffer } from './sales'
import { salesToday, saleTomorrow, type SaleTime } from './saleTimes'

const PAGE = 10

/**
 * Despite its name, goods_id carries the id of a sale: 1 finds the sale of goods 3039. The same
 * goods can stand in several slots, so a catalogue id would be ambiguous.
 */
const offerIn = ({ world, query, now }: Call, name = 'goods_id') => flashOffer(world, query.number(name), now)
const hourOf = ({ start }: SaleTime) => momentOf(start).slice(11, 16)

/** What can still be bought comes first. */
const attractive = ({ world }: Call, offers: FlashOffer[]) =>
  offers.toSorted((one, other) => Number(!allFlashPieces(world, one)) - Number(!allFlashPieces(world, other)))

export const flashSelling: Domain = {
  routes: [
    serve(api.miaosha.list, (call) => {
      const { world, query, now } = call
      const times = salesToday(now)
      // The start comes back in seconds, as the list below sends it. Without a match the earliest
      // slot left is shown. After the last slot has ended at 22:00 none is left, and chosen is
      // undefined.
      const chosen = times.find(({ start }) => String(start / 1000) === query.text('start_time')) ?? times[0]
      const tomorrow = saleTomorrow(now)
      // No time gives no rows, which covers both the late evening and a tomorrow that isn't shown
      // yet.
      const rows = (time: SaleTime | undefined) =>
        time ? attractive(call, flashOffers(world, time)).map((offer) => flashRow(call, offer)) : []
      const { list, page_count } = pageOf(rows(chosen), query, PAGE)
      return {
        list: times.map((time) => ({
          start_time: time.start / 1000,
          title: hourOf(time),
          status_text: time.start <= now ? '抢购中' : '即将开始',
        })),
        goods_list: list,
        page_count,
        next_list: { list: rows(tomorrow), time: tomorrow ? `明天${hourOf(tomorrow)}` : '' },
      }
    }),
    serve(api.miaosha.recommend_list, (call) => {
      // Slots come in order of time, and the sort is stable, so offers with pieces left keep that
      // order and sold-out ones follow them.
      const offers = salesToday(call.now).flatMap((time) => flashOffers(call.world, time))
      const { list, page_count } = pageOf(attractive(call, offers), call.query, PAGE)
      return whole({ code: 0, data: null, list: list.map((offer) => flashRow(call, offer)), page_count })
    }),
    serve(api.miaosha.details, (call) => flashGoods(call, offerIn(call, 'id'))),
    serve(api.miaosha.ms_order_user, (call) => {
      const offer = offerIn(call)
      // Before the start nobody is shown as a buyer, although soldPieces already counts the pieces
      // sold on other channels.
      return buyersOf(`flash ${offer.sale.id}`, call.now < offer.time.start ? 0 : soldPieces(call.world, offer))
    }),
    serve(api.default.goods_attr_info, (call) => {
      if (call.query.text('type') !== 'ms') refuse('商品不存在')
      const offer = offerIn(call)
      const variant = findVariant(offer.goods, call.query.json<number[]>('attr_list', [])) ?? refuse('请重新选择规格')
      return {
        miaosha: {
          miaosha_price: yuan(flashPrice(offer.sale, variant)),
          num: flashPieces(call.world, offer, variant),
        },
      }
    }),
    serve(api.miaosha.goods_qrcode, (call) => {
      const { sale, goods } = offerIn(call)
      // The price is that of the first variant, while lists show the lowest one.
      return offerPoster(call, 'miaosha', { id: sale.id, goods, price: flashPrice(sale, goods.variants[0]) })
    }),
  ],
}
