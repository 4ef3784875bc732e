/*
 * Shapes offers and groups into what the storefront shows: cards for lists, the page of an offer,
 * the page of a single group and the figures of one variant. Prices are reckoned in fen and become
 * yuan only here. Pieces are read at the moment of the call, and nothing is set aside. A size and
 * a variant together make a price, so each record has to settle on both.
 */
import type { GroupBuyGoods, GroupGoodsCard, GroupPiece, GroupRecord, OpenGroup, ShopMoment } from '../../../contract/records/groupBuy'
import { groupRules } from '../../articles/data'
import type { Variant } from '../../catalogue/goods'
import { buyingFacts, type Viewer } from '../../catalogue/listings'
import { promisesOf } from '../../catalogue/promises'
import { goodsRecord } from '../../catalogue/record'
import { stockOf } from '../../catalogue/shelves'
import { dayOf, momentOf } from '../../days'
import { yuan } from '../../money'
import type { Call } from '../../serve'
import { shopOf } from '../../shops/shops'
import { users } from '../../users/user'
import type { World } from '../../world'
import type { GroupSize } from './data'
import { hasFailed, isMember, openGroups, type Group } from './groups'
import { groupGoods, groupPrice, piecesLeft, type GroupGoods } from './offers'

const HOT = 6

export function groupCard(world: World, { offer, goods }: GroupGoods): GroupGoodsCard {
  // The card shows the offer's own size, not its cheapest: offer 1 appears with two people at 70
  // %, though five would pay 60 %.
  const [size] = offer.sizes
  const [variant] = goods.variants
  const { logo, name } = shopOf(world, goods.shop)
  return {
    id: offer.id,
    cover_pic: goods.pictures[0],
    name: goods.title,
    group_num: `${size.people}人团`,
    price: yuan(groupPrice(size, variant)),
    original_price: yuan(variant.price),
    logo,
    mch_name: name,
  }
}

/** Rounded up: whoever asks again once it has come must not be early. */
export const shopMoment = (time: number): ShopMoment =>
  momentOf(Math.ceil(time / 1000) * 1000)
    .split(/\D/)
    .map(Number)

const faceOf = (world: World, userId: number) => users(world).get(userId)

function openGroup(world: World, { leader, missing, endsAt }: Group): OpenGroup {
  // A leader who isn't among the users still gets an entry, with an empty face and name.
  const { avatar_url = '', nickname = '' } = faceOf(world, leader.userId) ?? {}
  // The limit goes out as a list of date and time parts, not as a number of milliseconds.
  return { id: leader.id, avatar_url, nickname, surplus: missing, limit_time_ms: shopMoment(endsAt) }
}

/** The combinations at the price of one size, with the pieces that whoever chooses among them can have. */
const combinations = ({ goods }: GroupGoods, size: GroupSize, piecesOf: (variant: Variant) => number) =>
  JSON.stringify(
    goods.variants.map((variant) => ({
      attr_list: variant.attrs,
      num: piecesOf(variant),
      price: yuan(groupPrice(size, variant)),
      pic: variant.picture,
    })),
  )

/**
 * Carries both ways to buy: num is bounded by the shelf and by what the size has left, single_num
 * by the shelf alone.
 */
export const groupPiece = (world: World, size: GroupSize, variant: Variant): GroupPiece => ({
  pic: variant.picture,
  num: piecesLeft(world, size, variant),
  price: yuan(groupPrice(size, variant)),
  single_num: stockOf(world, variant),
  single_price: yuan(variant.price),
})

function secondsOfDay(now: number) {
  const midnight = Date.parse(`${dayOf(now)}T00:00:00+08:00`) + 86_400_000
  // At 23:59:30 this gives 30, and at midnight sharp a full 86400. It never gets to 0, which
  // stands for no limit in the offer's record.
  return Math.ceil((midnight - now) / 1000)
}

export function groupBuyGoods({ world, user, now }: Call, one: GroupGoods): GroupBuyGoods {
  const { offer, goods } = one
  // The first size sets the prices of the page; the others become choices under attr_group_num,
  // which is null when there are none.
  const [size, ...others] = offer.sizes
  const [variant] = goods.variants
  const price = yuan(groupPrice(size, variant))
  const single = yuan(variant.price)
  // The goods' record is spread first so that the fields after it win. The id in particular has to
  // be the offer's, since that is what groupGoodsNamed looks for.
  return {
    ...goodsRecord({ world, user }, goods),
    id: offer.id,
    service: promisesOf(goods),
    vr_type: buyingFacts(goods).vr_type,
    price,
    group_price: price,
    single_price: single,
    original_price: single,
    // Whoever buys in a group pays the same at any level.
    min_member_price: '',
    is_level: 0,
    sales_volume: goods.sales,
    num: piecesLeft(world, size, variant),
    single_num: stockOf(world, variant),
    // What one size has sold out, others may still have, and whoever buys alone.
    attr: combinations(one, size, (variant) => stockOf(world, variant)),
    is_only: offer.groupsOnly ? 0 : 1,
    group_num: size.people,
    one_buy_limit: offer.limit,
    limit_time: offer.daily ? secondsOfDay(now) : 0,
    attr_group_num: others.length
      ? {
          attr_group_name: '拼团人数',
          attr_list: others.map((other) => ({ id: other.id, group_num: other.people, price: yuan(groupPrice(other, variant)) })),
        }
      : null,
    group_list: openGroups(world, now, offer)
      .filter((group) => !isMember(group, user?.id))
      .map((group) => openGroup(world, group)),
    groupRuleId: groupRules.id,
  }
}

/**
 * The goods come from the caller, because a member may still see a group whose goods have left the
 * shelf.
 */
export function groupRecord({ world, user, now }: Viewer & Pick<Call, 'now'>, group: Group, one: GroupGoods): GroupRecord {
  const { leader, offer, size, members, missing, endsAt } = group
  // The leader's variant sets the price shown, though others in the group may have picked a
  // different one.
  const { variant } = leader.lines[0]
  // With two of three places taken, groupFail is 0 until the group's time is up and 2 from then
  // on; a full group has 1. The list of faces is filled up with empty ones to the size of the
  // group. Unlike on the offer's page, the size is fixed here, so the combinations show only what
  // this size has left.
  return {
    groupFail: hasFailed(group, now) ? 2 : missing ? 0 : 1,
    limit_time_ms: shopMoment(endsAt),
    goods: {
      id: offer.id,
      name: one.goods.title,
      cover_pic: one.goods.pictures[0],
      group_num: size.people,
      price: yuan(groupPrice(size, variant)),
      original_price: yuan(variant.price),
      class_group: size.id,
      num: piecesLeft(world, size, variant),
      one_buy_limit: offer.limit,
      vr_type: buyingFacts(one.goods).vr_type,
    },
    groupList: Array.from({ length: size.people }, (_, i) => ({
      avatar_url: (members[i] && faceOf(world, members[i].userId)?.avatar_url) ?? '',
    })),
    surplus: missing,
    oid: leader.id,
    inGroup: isMember(group, user?.id) ? 1 : 0,
    attr: combinations(one, size, (variant) => piecesLeft(world, size, variant)),
    attr_group_list: one.goods.groups,
    groupRule: groupRules.content,
    goodsList: groupGoods(world)
      .filter((other) => other.offer.featured && other.offer !== offer)
      .slice(0, HOT)
      .map((one) => groupCard(world, one)),
  }
}
