/*
 * Shapes offers and bargains into the records that the app reads, changing fen to yuan texts and
 * moments to seconds. All of it is reading: the bargain is changed elsewhere, and its full price
 * and progress are worked out afresh from the current price and the cuts. bargainGoods looks at an
 * offer with the viewer's own running bargain, if he has one, while bargainRecord shows one
 * bargain to its owner or a friend.
 */
import type {
  BargainCard,
  BargainCut,
  BargainGoodsReply,
  BargainRecord,
  OwnBargain,
  RunningBargain,
} from '../../../contract/records/bargain'
import { goodsRecord } from '../../catalogue/record'
import { yuan } from '../../money'
import type { Call, UserCall } from '../../serve'
import { shopOf } from '../../shops/shops'
import { users } from '../../users/user'
import type { World } from '../../world'
import { activityTime, type OfferedBargain } from './offers'
import { bargainBook, bargainsOf, isRunning, type Bargain } from './running'
import { bargainSteps } from './steps'

/** In ms: so long a cut is news to whoever made it. */
const NEWS = 60_000

const [BOUGHT, NOT_BOUGHT] = [1, 2]

/**
 * Adds the cuts back to the price: 7000 after cuts of 2000 and 1000 gives 10000. It holds as long
 * as price and cuts change together.
 */
const fullPrice = ({ price, cuts }: Bargain) => price + cuts.reduce((sum, { amount }) => sum + amount, 0)

/** Of a hundred, with two decimals at most. */
function wayDown(bargain: Bargain) {
  const full = fullPrice(bargain)
  const most = full - bargain.least
  // With 10000 full, 4000 least and 7000 now, 3000 of 6000 is 50. When there is nothing to bring
  // down, 100 avoids dividing zero by zero. Number drops the trailing zeros that toFixed adds.
  return most ? Number((((full - bargain.price) / most) * 100).toFixed(2)) : 100
}

/**
 * Rounds up, so a countdown does not show 0 while part of a second is left; past moments give 0.
 */
const secondsUntil = (moment: number, now: number) => Math.max(0, Math.ceil((moment - now) / 1000))

/**
 * The end is that of the activity, a midnight, so dividing by 1000 leaves whole seconds.
 */
export function bargainCard(world: World, { offer, goods, least }: OfferedBargain): BargainCard {
  const { logo, name } = shopOf(world, goods.shop)
  return {
    id: goods.id,
    cover_pic: goods.pictures[0],
    name: goods.title,
    min_price: yuan(least),
    end_time: activityTime(offer, world.now()).end / 1000,
    logo,
    mch_name: name,
  }
}

export const runningRecord = (bargain: Bargain): RunningBargain => ({
  order_id: bargain.id,
  cover_pic: bargain.goods.pictures[0],
  name: bargain.goods.title,
  money: yuan(fullPrice(bargain) - bargain.price),
  original_price: yuan(fullPrice(bargain)),
  min_price: yuan(bargain.least),
  end_time: Math.ceil(bargain.endsAt / 1000),
})

/** The last one first. */
const cutsIn = (world: World, { cuts }: Bargain): BargainCut[] =>
  cuts.toReversed().map(({ userId, amount }) => {
    // A cut by a user who is no longer found stays in the list with empty name and picture, so the
    // amounts still add up.
    const { avatar_url = '', nickname = '' } = users(world).get(userId) ?? {}
    return { avatar: avatar_url, nickname, price: yuan(amount) }
  })

const ownRecord = (world: World, bargain: Bargain): OwnBargain => ({
  order_id: bargain.id,
  price: yuan(bargain.price),
  money_per: wayDown(bargain),
  bargain_info: cutsIn(world, bargain),
})

export function bargainGoods({ world, user, now }: Call, { offer, goods, variant, least }: OfferedBargain): BargainGoodsReply {
  const record = goodsRecord({ world, user }, goods)
  const running = user && bargainsOf(world, user.id).find((one) => one.goods === goods && isRunning(one, now))
  const { start, end } = activityTime(offer, now)
  // Counts every bargain on these goods in the book, ended ones included, on top of the offer's
  // starting number.
  const joined = [...bargainBook(world).values()].filter((one) => one.goods === goods).length
  // The countdown follows the viewer's own bargain if one is running, otherwise the activity. The
  // price stays the variant's regular one; where his bargain stands is in bargain_info.
  return {
    goods: {
      id: goods.id,
      name: record.name,
      subtitle: record.subtitle,
      pic_list: record.pic_list,
      video_url: record.video_url,
      cover_pic: record.cover_pic,
      min_price: yuan(least),
      price: yuan(variant.price),
      sale: offer.joined + joined,
      detail: record.detail,
      reset_time: secondsUntil(running?.endsAt ?? end, now),
      foreshow_time: secondsUntil(start, now),
      goods_detail_is_open: record.goods_detail_is_open,
      page_name: record.page_name,
      appId: record.appId,
      path: record.path,
      to_link: record.to_link,
      mch: record.mch,
    },
    bargain_info: running ? ownRecord(world, running) : null,
    flow: bargainSteps,
    mch: record.mch,
    group_config: record.group_config ?? null,
  }
}

export function bargainRecord({ world, user, now }: UserCall, bargain: Bargain): BargainRecord {
  const { id, userId, goods, least, price, cuts, endsAt, order } = bargain
  const owner = users(world).get(userId)
  // The viewer's cut, which may be a friend's and not the owner's.
  const own = cuts.find((one) => one.userId === user.id)
  // An order stops the countdown at 0 even if endsAt is still ahead. bargain_price is present for
  // less than a minute after the viewer's own cut; otherwise the spread adds nothing.
  return {
    order_id: id,
    order_user_avatar: owner?.avatar_url ?? '',
    order_user_name: owner?.nickname ?? '',
    content: '看中它好久了，快来帮我砍一刀吧！',
    goods_id: goods.id,
    mch_id: goods.shop,
    cover_pic: goods.pictures[0],
    goods_name: goods.title,
    min_price: yuan(least),
    money: yuan(fullPrice(bargain) - price),
    price: yuan(price),
    money_per: wayDown(bargain),
    reset_time: order ? 0 : secondsUntil(endsAt, now),
    status: order ? BOUGHT : NOT_BOUGHT,
    is_owner: userId === user.id,
    bargain_info: cutsIn(world, bargain),
    ...(own && now - own.at < NEWS && { bargain_price: yuan(own.amount) }),
  }
}
