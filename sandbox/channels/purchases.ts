import type { Purchase, PurchaseAge } from '../../contract/records/channel'
import { md5 } from '../../contract/wire/md5'
import { goodsOnSale } from '../catalogue/aisles'
import { isReserved } from '../catalogue/family'
import type { Goods } from '../catalogue/goods'
import { orderBook } from '../orders/book'
import { isPaid } from '../orders/order'
import { chance } from '../pictures/chance'
import { reviewers } from '../reviews/data'
import type { Call } from '../serve'
import { maskedName } from '../users/maskedName'
import { users } from '../users/user'

/** Each purchase stays the newest for so long, in ms. */
const TURN = 14_000
/** In ms; nobody is told of older ones. */
const RECENT = 300_000

const cities = ['杭州', '上海', '南京', '成都', '广州', '武汉', '苏州', '西安']
const faces = ['woman', 'man']

interface Bought {
  key: string
  at: number
  name: string
  avatar_url: string
  address: string
  goods: Goods
}

/** Prescriptions are nobody else's business, and reserved goods nobody can just buy too. */
const mayBeTold = ({ family, negotiable }: Goods) => !negotiable && !isReserved(family) && family.drug?.mark !== 'rx'

/** Orders that others have really placed and paid. */
const realOnes = ({ world, user, now }: Call): Bought[] =>
  [...orderBook(world).values()]
    .filter((order) => order.kind === 'shop' && isPaid(order) && order.userId !== user?.id && now - order.placedAt < RECENT && order.lines.some(({ goods }) => mayBeTold(goods)))
    .map(({ id, userId, placedAt, address, lines }) => {
      const buyer = users(world).get(userId)
      return {
        key: `order ${id}`,
        at: placedAt,
        name: maskedName(buyer?.nickname ?? '霁禾用户'),
        avatar_url: buyer?.avatar_url ?? '',
        address: address?.city.replace(/市$/, '') ?? cities[0],
        goods: lines.find(({ goods }) => mayBeTold(goods))!.goods,
      }
    })

/** A made-up buyer of this turn. */
function sampleOne({ world }: Call, turn: number): Bought {
  const { pick, number } = chance(`purchase ${turn}`)
  const wares = goodsOnSale(world).filter(mayBeTold)
  return {
    key: `turn ${turn}`,
    at: turn * TURN - Math.floor(number(3, 240)) * 1000,
    name: maskedName(pick(reviewers)),
    avatar_url: `/pictures/avatar/${pick(faces)}-${turn % 20}.svg`,
    address: pick(cities),
    goods: pick(wares),
  }
}

/** Real orders and sample buyers take turns. */
export function latestPurchase(call: Call): { data: Purchase } & PurchaseAge {
  const turn = Math.floor(call.now / TURN)
  const real = realOnes(call)
  const { key, at, name, avatar_url, address, goods } = (turn % 2 && real[Math.floor(turn / 2) % real.length]) || sampleOne(call, turn)
  return {
    md5: md5(key),
    cha_time: Math.floor((call.now - at) / 1000),
    data: {
      type: 1,
      url: `/pages/goods/goods?id=${goods.id}`,
      user: name,
      avatar_url,
      address,
      content: `${address}的${name}购买了${goods.family.name}`,
    },
  }
}
