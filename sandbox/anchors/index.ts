/*
 * Ties the live-room routes, the staff's acts and the desk's list of applications into one Domain.
 * The handlers read fields, leave the rules to the anchor, room and income modules, and page or
 * format what comes back. Routes under guarded act for the calling user, while those under serve
 * do without one. Whoever manages goods or a room passes acceptedAnchor or ownRoom first, so he
 * reaches only his own library and rooms.
 */
import { api } from '../api'
import { onSaleAmong } from '../catalogue/addedGoods'
import { goodsOnSale } from '../catalogue/aisles'
import type { Domain } from '../domain'
import { yuan } from '../money'
import { pageOf } from '../paging'
import { relevance, wordsOf } from '../search/match'
import { guarded, refuse, serve, type UserCall } from '../serve'
import { keepUpload } from '../uploads'
import { acceptedAnchor, anchorActs, anchorHome, anchorTasks, apply } from './anchors'
import { categories, kinds } from './data'
import { cashOf, cashOffer, commissionRows, incomeOf, liveOrder, soldThisMonth, withdraw } from './income'
import { allRooms, findRoom, liveGoods, offerGoods, ownRoom, planRoom, roomDetail, roomRecord, turnRoom, type Room } from './rooms'

const PAGE = 20
/**
 * Stands for a missing cat_id; real category ids start at 1.
 */
const EVERY = -1

function idsIn({ world, body }: UserCall) {
  const ids = body.json<number[]>('goods_ids', []).map(Number)
  // All or nothing: one id that is no longer on sale makes the found list shorter and refuses the
  // whole choice.
  return onSaleAmong(world, ids).length === ids.length ? ids : refuse('部分商品已下架，请重新选择')
}

/** Users who sell in live rooms of their own, and whoever watches them. */
export const anchors: Domain = {
  routes: [
    serve(api.applive.get_actype, () => kinds),
    serve(api.applive.get_list_type, () => categories),
    serve(api.applive.get_list, ({ world, query }) => {
      const category = query.number('cat_id', EVERY)
      // has is asked first because 0 is a real status, that of a waiting room, and cannot stand
      // for a missing one.
      const isWanted = ({ category: own, status }: Room) =>
        (category === EVERY || own === category) && (!query.has('status') || status === query.number('status'))
      // Filtered before paging, so page_count covers just the wanted rooms.
      const rooms = allRooms(world).filter(isWanted)
      const { list, page_count } = pageOf(rooms, query, PAGE)
      return { list: list.map((room) => roomRecord(world, room)), page_count }
    }),
    serve(api.applive.live_detail, (call) => roomDetail(call, findRoom(call.world, call.query.number('room_id')))),
    guarded(api.applive.click_room, ({ world, body }) => {
      const room = findRoom(world, body.number('room_id'))
      if (room.status !== 1) refuse(room.status ? '直播已结束' : '直播尚未开始')
      // Counts visits, not people: the same user coming twice adds two.
      room.watched++
      return null
    }),
    guarded(api.applive.up_star, ({ world, body }) => {
      const room = findRoom(world, body.number('room_id'))
      // Works in any status, and one user may give several stars.
      return { star: ++room.stars }
    }),

    guarded(api.applive.add_anchor, (call) => {
      // An uploaded file goes before a text field of the same name.
      apply(call, call.files.has('photo') ? keepUpload(call.world, call.files.get('photo')) : call.body.text('photo'))
      return null
    }),
    guarded(api.applive.anchor_index, (call) => ({
      ...anchorHome(call),
      month_income: yuan(incomeOf(call.world, soldThisMonth(call.world, call.user.id))),
      cash_money: yuan(cashOf(call.world, call.user.id)),
    })),

    guarded(api.applive.market_goods, (call) => {
      const { library } = acceptedAnchor(call)
      const keyword = wordsOf(call.query.text('keyword'))
      // Relevance serves as a yes or no here, so the goods keep the order of goodsOnSale.
      const found = goodsOnSale(call.world).filter((goods) => !goods.family.service && relevance(goods, keyword))
      const { list, page_count } = pageOf(found, call.query, PAGE)
      return { list: list.map((goods) => ({ ...liveGoods(goods), lead_type: library.has(goods.id) ? 1 : 0 })), page_count }
    }),
    guarded(api.applive.my_goods_list, (call) => {
      const keyword = wordsOf(call.query.text('keyword'))
      // The library may hold goods that have left the shop since; they are hidden here but stay in
      // the Set.
      const own = onSaleAmong(call.world, acceptedAnchor(call).library).filter((goods) => relevance(goods, keyword))
      const { list, page_count } = pageOf(own, call.query, PAGE)
      return { list: list.map(liveGoods), page_count }
    }),
    guarded(api.applive.add_my_goods, (call) => {
      const { library } = acceptedAnchor(call)
      // The ids are checked before the first one is added, so a refused choice leaves the library
      // as it was. Goods he already has stay single.
      for (const id of idsIn(call)) library.add(id)
      return null
    }),

    /** Plans a room, or puts one on air and takes it off again. */
    guarded(api.applive.create_live, (call) => {
      if (!call.body.has('room_id')) return { room_id: planRoom(call).id }
      const room = ownRoom(call)
      // Status 1 puts the room on air, and any other value asks for its end, which turnRoom
      // refuses while the room still waits.
      turnRoom(call.world, room, call.body.number('status') === 1 ? 1 : 2)
      return { room_id: room.id }
    }),
    guarded(api.applive.my_live_plan, ({ world, user }) =>
      allRooms(world)
        .filter(({ anchorId }) => anchorId === user.id)
        .map((room) => roomRecord(world, room)),
    ),
    guarded(api.applive.live_room_detail, (call) => roomDetail(call, ownRoom(call))),
    guarded(api.applive.add_live_goods, (call) => {
      offerGoods(ownRoom(call), idsIn(call))
      return null
    }),
    guarded(api.applive.del_live_goods, (call) => {
      const room = ownRoom(call)
      // offered is left alone, so what was sold of these goods still earns. The list is replaced,
      // not changed in place, since a sample room shares its array with roomSamples.
      room.goods = room.goods.filter((id) => id !== call.body.number('goods_id'))
      return null
    }),
    guarded(api.applive.push_goods, (call) => {
      const room = ownRoom(call)
      const id = call.body.number('goods_id')
      // A refusal ends the call before the assignment, so the earlier push stays.
      room.pushed = room.goods.includes(id) ? id : refuse('商品不在直播间')
      return null
    }),
    guarded(api.applive.get_push_data, (call) => ({
      push_url: `rtmp://push.${new URL(call.request.url).hostname}/live/${ownRoom(call).id}`,
    })),

    guarded(api.applive.month_income, ({ world, user }) => {
      // Fetched once for both, so the sum and the list cannot disagree.
      const orders = soldThisMonth(world, user.id)
      return { month_income: yuan(incomeOf(world, orders)), order_list: orders.map((order) => liveOrder(world, order)) }
    }),
    guarded(api.applive.month_order_list, ({ world, user }) => soldThisMonth(world, user.id).map((order) => liveOrder(world, order))),
    guarded(api.applive.commission, ({ world, user, query }) => ({
      total_price: yuan(cashOf(world, user.id)),
      anchor_id: user.id,
      ...pageOf(commissionRows(world, user.id, query.number('type')), query, PAGE),
    })),
    guarded(api.applive.anchor_cash, ({ world, user }) => cashOffer(world, user.id)),
    guarded(api.applive.cash_out, (call) => {
      // A repeated withdrawal returns quietly and gets the same answer as the first.
      withdraw(call)
      return null
    }),
  ],
  acts: anchorActs,
  desk(app, world) {
    app.get('/anchors', (c) => c.json(anchorTasks(world)))
  },
}
