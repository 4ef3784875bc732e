/*
 * Answers with a page of reviews for a goods, along with the counts for each filter. The reviews
 * users have written in this world come first, followed by invented ones dated before it began,
 * whose number grows with sales. The latter are made anew for each request from a source of chance
 * keyed by the goods' id and are not stored. The routes for writing reviews are made elsewhere,
 * once for each way of buying, and joined here with those for reading.
 */
import type { ReviewPage } from '../../contract/records/reviews'
import { api } from '../api'
import type { Goods } from '../catalogue/goods'
import { dayOf } from '../days'
import type { Domain } from '../domain'
import { pageOf } from '../paging'
import { chance } from '../pictures/chance'
import { goodsBehind } from '../promotions/offeredGoods'
import { refuse, serve, type Call } from '../serve'
import type { World } from '../world'
import { aboutKind, aboutParcels, reviewers } from './data'
import { hiddenName, reviewing, writtenReviews, type ScoredReview } from './writing'

const DAY = 86_400_000
const PAGE = 10
/**
 * A filter beside the scores 1 to 3, which no review has as its own score.
 */
const WITH_PICTURES = 4

/**
 * Category 123 looks under 12 first, then under 1, so the narrower opinions win. Every first digit
 * in use needs an entry, or there is nothing to spread later.
 */
const opinionsOn = ({ family }: Goods) =>
  [10, 100].map((levels) => aboutKind[Math.floor(family.category / levels)]).find(Boolean)!

/** The more a goods sells, the more people have written about it before this world began. */
function earlierReviews(goods: Goods, begun: number): ScoredReview[] {
  const luck = chance(`reviews ${goods.id}`)
  const opinions = [...opinionsOn(goods), ...(goods.family.service ? [] : aboutParcels)]
  // Sales of 1000 give 1000 ** 0.4 / 1.6, about 9.9, so 10 reviews, if there are that many
  // opinions; no sales give none.
  const wanted = Math.min(opinions.length, Math.round(goods.sales ** 0.4 / 1.6))
  return opinions
    // The shop shows the friendlier ones first.
    .map((opinion) => ({ opinion, order: luck.number(0, 1) - opinion[0] / 4 }))
    .sort((one, other) => one.order - other.order)
    .slice(0, wanted)
    .map(({ opinion: [score, content] }, i) => {
      const name = luck.pick(reviewers)
      const shows = score === 3 && luck.number(0, 1) > 0.6
      // The first review is 1 to 4 days older than the world and the next 5 to 8, so the dates
      // never rise down the list.
      return {
        score,
        avatar_url: `/pictures/avatar/${encodeURIComponent(name).replaceAll('%', '')}.svg`,
        nickname: hiddenName(name),
        addtime: dayOf(begun - (i * 4 + luck.number(1, 4)) * DAY),
        content,
        pic_list: shows ? [goods.pictures.at(-1)!, goods.pictures[0]].slice(0, Math.ceil(luck.number(0, 2))) : [],
      }
    })
}

/** The newest first. */
const reviewsOf = (world: World, goods: Goods) => [
  ...writtenReviews(world).filter(({ goodsId }) => goodsId === goods.id),
  ...earlierReviews(goods, world.begun),
]

/**
 * A score of 0 keeps every review.
 */
const fits = (score: number) => (review: ScoredReview) =>
  !score || (score === WITH_PICTURES ? review.pic_list.length > 0 : review.score === score)

function reviewPage({ world, query }: Call): ReviewPage {
  const goods = goodsBehind(world, query.number('goods_id'), query.text('type')) ?? refuse('商品不存在')
  const all = reviewsOf(world, goods)
  // Counts over all reviews, not the filtered ones, so the numbers stay the same whichever filter
  // is chosen.
  const count = (score: number) => all.filter(fits(score)).length
  const { list, page_count } = pageOf(all.filter(fits(query.number('score'))), query, PAGE)
  return {
    comment_count: { score_all: all.length, score_3: count(3), score_2: count(2), score_1: count(1), score_4: count(4) },
    list: list.map(({ avatar_url, nickname, addtime, content, pic_list }) => ({ avatar_url, nickname, addtime, content, pic_list })),
    page_count,
  }
}

export const reviews: Domain = {
  routes: [
    ...reviewing(api.order, 'any'),
    ...reviewing(api.miaosha, 'flash'),
    ...reviewing(api.group, 'group'),
    ...reviewing(api.bargain, 'bargain'),
    serve(api.default.comment_list, reviewPage),
    serve(api.default.plug_comment_list, reviewPage),
  ],
}
