/*
 * Recommends goods mixed with works, in pages of twelve. An order is arranged when a visitor asks
 * for the first page and kept under his name, and later pages are cut from that list, so nothing
 * repeats or goes missing between them. The home page's block takes the first page by the same
 * way.
 */
import type { GuessLikeSettings } from '../../contract/records/decoratedBlocks'
import type { LikedEntry, LikedPage, LikedWork } from '../../contract/records/goodsLists'
import { seenGoods } from '../browsing'
import { goodsOnSale } from '../catalogue/aisles'
import { goodsIn } from '../catalogue/addedGoods'
import type { Goods } from '../catalogue/goods'
import { liked, type Viewer } from '../catalogue/listings'
import { workRecord } from '../health/record'
import { listedWorks } from '../health/visibility'
import { workLink, type Work } from '../health/work'
import { chance } from '../pictures/chance'
import type { Call } from '../serve'
import { slice } from '../world'

const PER_PAGE = 12
/** A work stands after so many goods. */
const BETWEEN = 7
/**
 * Beyond this many, the visitor who has gone longest without asking is dropped.
 */
const KEPT_VISITORS = 500

type Entry = Goods | Work

/** Each visitor's order stays the same from his first page to the last. */
const kept = slice(() => new Map<string, Entry[]>())

/** Goods like those that the user has looked at come first, prescription medicines last. */
function arrange(viewer: Viewer, visitor: string): Entry[] {
  const { world, user } = viewer
  const works = listedWorks(viewer)
  // The seed joins the visitor and how many goods he has seen, as in "likes user 7 3".
  const luck = chance(`likes ${visitor} ${user ? seenGoods(world, user.id).length : ''}`)
  // Goods that can no longer be found add an undefined category, which matches nothing.
  const seen = new Set((user ? seenGoods(world, user.id) : []).map(({ goodsId }) => goodsIn(world, goodsId)?.family.category))
  // Draws a random number, so it must run once per article, before sorting and not inside the
  // comparison. An appeal of 0.8 with a draw of 0.3 in a seen category makes 1.6, or -1.4 on
  // prescription.
  const attraction = ({ appeal, family }: Goods) =>
    appeal + luck.number(0, 0.6) + (seen.has(family.category) ? 0.5 : 0) - (family.drug?.mark === 'rx' ? 3 : 0)
  const goods = goodsOnSale(world)
    .filter(({ supplier }) => !supplier)
    .map((one) => ({ one, value: attraction(one) }))
    .sort((a, b) => b.value - a.value)
    .map(({ one }) => one)
  return goods.flatMap((one, i): Entry[] => {
    // The seventh article (i = 6) is followed by works[0], the fourteenth by works[1]. When the
    // works run out, goods go on alone.
    const work = (i + 1) % BETWEEN ? undefined : works[Math.floor(i / BETWEEN)]
    return work ? [one, work] : [one]
  })
}

const isGoods = (entry: Entry): entry is Goods => 'family' in entry

function shown(viewer: Viewer, entry: Entry): LikedEntry {
  if (isGoods(entry)) return liked(viewer, entry)
  const { id, title, cover_image, avatar_url, nickname, is_give, give_num } = workRecord(viewer, entry)
  return {
    type: 2,
    id,
    title,
    cover_pic: cover_image,
    avatar_url,
    nickname,
    is_give,
    give_num,
    page_url: workLink(entry),
  } satisfies LikedWork
}

/**
 * The prefixes keep a user's id from meeting an equal text sent by someone not logged in.
 */
const visitorOf = ({ user, query }: Call) => (user ? `user ${user.id}` : `visitor ${query.text('not_unique_logged')}`)

export function likedPage(call: Call, page: number): LikedPage {
  const all = kept(call.world)
  const visitor = visitorOf(call)
  // Page 1 is arranged afresh each time; a later page is too if its list has been dropped.
  const entries = (page > 1 && all.get(visitor)) || arrange(call, visitor)
  // A Map keeps the order of insertion, so deleting before setting moves the visitor to the end
  // and leaves the longest idle one first.
  all.delete(visitor)
  all.set(visitor, entries)
  if (all.size > KEPT_VISITORS) all.delete(all.keys().next().value!)
  return {
    data: entries.slice((page - 1) * PER_PAGE, page * PER_PAGE).map((entry) => shown(call, entry)),
    is_page_more: page * PER_PAGE < entries.length ? 1 : 0,
  }
}

export function guessLike(call: Call): GuessLikeSettings {
  const { data, is_page_more } = likedPage(call, 1)
  // Must follow likedPage, which has just stored the list; being the newest entry, it can't be the
  // one dropped. Works count towards the total.
  const total = kept(call.world).get(visitorOf(call))!.length
  return {
    goods_show: 1,
    health_show: 1,
    show_count: PER_PAGE,
    count: total,
    total,
    title_show: 1,
    title: '猜你喜欢',
    position: 'center',
    list: data,
    is_page_more,
  }
}
