/*
 * Keeps the live rooms in one map and takes each from waiting through live to ended. planRoom
 * creates a waiting room or changes the one there is, offerGoods fills it, and turnRoom moves it
 * on. ownRoom guards what an anchor does with a room, while findRoom serves viewers. Records look
 * up anchor and goods at each call, so goods that have left the shop drop out.
 */
import type { AnchorRoom, LiveGoods, LiveStatus, RoomDetail } from '../../contract/records/anchor'
import { onSaleAmong } from '../catalogue/addedGoods'
import type { Goods } from '../catalogue/goods'
import { fromPrice } from '../catalogue/prices'
import { films } from '../films'
import { attentionType } from '../health/relations'
import { yuan } from '../money'
import { refuse, type Call, type UserCall } from '../serve'
import { slice, type World } from '../world'
import { acceptedAnchor, anchorOf } from './anchors'
import { categories, roomSamples } from './data'

export interface Room {
  id: number
  title: string
  anchorId: number
  category: number
  cover: string
  stream: string
  status: LiveStatus
  watched: number
  stars: number
  goods: number[]
  /** All that was ever among them: what it sold counts for the anchor. */
  offered: Set<number>
  /**
   * Id of the goods being shown to viewers, 0 for none.
   */
  pushed: number
  beganAt?: number
  endedAt?: number
}

const [WAITS, LIVE, ENDED] = [0, 1, 2] as const
const HOUR = 3_600_000
/** What the anchor may keep of the price. */
const MARGIN = 0.2

/**
 * goods is still the sample's own array, so it must be replaced and never changed in place. Stars
 * are a third of the watchers: 1288 give 429.
 */
const rooms = slice(
  (world) =>
    new Map(
      roomSamples.map(({ film, ...sample }): [number, Room] => [
        sample.id,
        {
          ...sample,
          cover: film.cover,
          stream: film.url,
          stars: Math.round(sample.watched / 3),
          offered: new Set(sample.goods),
          pushed: 0,
          ...(sample.status !== WAITS && { beganAt: world.now() - 2 * HOUR }),
          ...(sample.status === ENDED && { endedAt: world.now() - HOUR }),
        },
      ]),
    ),
)

/** The newest first, those that are live before all others. */
export const allRooms = (world: World) =>
  [...rooms(world).values()].sort((one, other) => Number(other.status === LIVE) - Number(one.status === LIVE) || other.id - one.id)

export const findRoom = (world: World, id: number) => rooms(world).get(id) ?? refuse('直播间不存在')

/**
 * Looks in the body first and then in the query, so that routes of either sort can call it with
 * nothing but the call.
 */
export function ownRoom(call: UserCall, id = call.body.number('room_id', call.query.number('room_id'))): Room {
  const room = findRoom(call.world, id)
  return room.anchorId === call.user.id ? room : refuse('只能管理自己的直播间')
}

/**
 * The anchor earns what is paid above this. 1999 fen give 1599.2, rounded to 1599.
 */
export const floorPrice = (price: number) => Math.round(price * (1 - MARGIN))

export const liveGoods = (goods: Goods): LiveGoods => ({
  id: goods.id,
  cover_pic: goods.pictures[0],
  name: goods.title,
  price: yuan(fromPrice(goods)),
  live_price: yuan(floorPrice(fromPrice(goods))),
})

/**
 * Shifted to China's time: 04:30 UTC on 1 May ends in 05/01 | 12:30, after the year. A room that
 * has not got so far shows an empty text.
 */
const timeText = (time?: number) =>
  time === undefined ? '' : new Date(time + 8 * HOUR).toISOString().slice(0, 16).replaceAll('-', '/').replace('T', ' | ')

function facts(world: World, room: Room) {
  const anchor = anchorOf(world, room.anchorId)
  return {
    id: room.id,
    title: room.title,
    anchor_id: room.anchorId,
    anchor_name: anchor?.name ?? '',
    anchor_cover: anchor?.photo ?? '',
    cover_img: room.cover,
    status: room.status,
    fict_watch: room.watched,
  }
}

export const roomRecord = (world: World, room: Room): AnchorRoom => ({
  ...facts(world, room),
  goods_list: onSaleAmong(world, room.goods).map(liveGoods),
})

export const roomDetail = ({ world, user }: Call, room: Room): RoomDetail => ({
  ...facts(world, room),
  stream: room.stream,
  star: room.stars,
  attention_type: attentionType(world, user?.id, room.anchorId),
  push_goods_id: room.status === ENDED ? 0 : room.pushed,
  goods_list: onSaleAmong(world, room.goods).map(liveGoods),
  begin_time: timeText(room.beganAt),
  end_time: timeText(room.endedAt),
})

/** A room that waits is planned anew instead of standing there twice. */
export function planRoom(call: UserCall): Room {
  const { world, body } = call
  const anchor = acceptedAnchor(call)
  // An empty title has to be refused too, hence || where the category takes ??.
  const title = body.text('title') || refuse('请填写直播标题')
  const category = categories.find(({ id }) => id === body.number('type'))?.id ?? refuse('请选择直播分类')
  const planned = allRooms(world).find((room) => room.anchorId === anchor.id && room.status === WAITS)
  // The room keeps its id and the goods already chosen for it.
  if (planned) return Object.assign(planned, { title, category })
  const film = category === 3 ? films.walking : category === 2 ? films.tea : films.eyes
  const room: Room = {
    id: world.nextId(),
    title,
    anchorId: anchor.id,
    category,
    cover: film.cover,
    stream: film.url,
    status: WAITS,
    watched: 0,
    stars: 0,
    goods: [],
    offered: new Set(),
    pushed: 0,
  }
  rooms(world).set(room.id, room)
  return room
}

/** Says it again when asked twice. */
export function turnRoom(world: World, room: Room, status: LiveStatus) {
  if (status === room.status) return
  // A room moves one step at a time, 0 to 1 or 1 to 2. Ending a waiting room is refused, and so is
  // reopening an ended one.
  if (status !== room.status + 1) refuse(room.status === ENDED ? '直播已结束' : '直播尚未开始')
  if (status === LIVE) {
    // Asks what is on sale now; a list of goods that have all gone counts as empty.
    if (!onSaleAmong(world, room.goods).length) refuse('请先为直播间选择商品')
    if (allRooms(world).some((other) => other.anchorId === room.anchorId && other.status === LIVE)) refuse('您有正在进行的直播')
    room.beganAt = world.now()
  } else room.endedAt = world.now()
  // Set last, so a refusal above leaves the room as it was.
  room.status = status
}

export function offerGoods(room: Room, ids: number[]) {
  // The Set drops repeats and keeps the first place: 1001, 1028 with 1028, 5001 gives 1001, 1028,
  // 5001.
  room.goods = [...new Set([...room.goods, ...ids])]
  for (const id of ids) room.offered.add(id)
}
