/*
 * Lets a buyer review an order once, after he has confirmed its receipt. The preview lists the
 * lines he can still review; the submission checks the order, then every line, and only then
 * stores anything. The reviews go into one list for each world, from which the pages of a goods
 * are later filled. Every refusal throws, so code after a check can rely on it.
 */
import type { Review, ReviewPreview, WrittenReview } from '../../contract/records/reviews'
import type { api } from '../api'
import { dayOf } from '../days'
import { reportDeed } from '../garden/deeds'
import { isRefused } from '../health/words'
import { isReturned } from '../orders/afterSales'
import { ownOrder } from '../orders/book'
import { isConfirmed, isReviewed, type Order, type OrderKind } from '../orders/order'
import { flag } from '../orders/orderFlags'
import { rowGoods } from '../orders/orderRows'
import { guarded, refuse, whole } from '../serve'
import { keptFile } from '../uploads'
import { slice, type World } from '../world'

const MOST_SIGNS = 500
const MOST_PICTURES = 5
const SILENT = '此用户没有填写评价'

/** Its `score`: 3 good, 2 middling, 1 bad. */
export type ScoredReview = Review & { score: number }

/**
 * 小明 becomes 小***明; a name of one sign shows it twice.
 */
export const hiddenName = (name: string) => `${name[0]}***${name.at(-1)}`

/** By this world's users, the newest first. */
export const writtenReviews = slice(() => [] as (ScoredReview & { goodsId: number })[])

/**
 * 5 and 4 stars become 3, 3 stars become 2, and 2 or 1 become 1; the caller has already checked
 * the range.
 */
const scoreOf = (stars: number) => (stars >= 4 ? 3 : stars === 3 ? 2 : 1)

function checkWords(content: string) {
  if (content.length > MOST_SIGNS) refuse(`评价最多${MOST_SIGNS}字`)
  if (isRefused(content)) refuse('评价含有不合适的内容，请修改后再提交')
}

/** What the buyer has kept of his order. */
function linesToReview(world: World, { lines }: Order) {
  // Returned lines need no review. Callers get at least one line, as an order with none left is
  // refused.
  const kept = lines.filter((line) => !isReturned(world, line))
  return kept.length ? kept : refuse('商品已全部退回，无需评价')
}

/** A buyer's words about an order of one kind, or of any. */
export const reviewing = (endpoints: Pick<typeof api.order, 'comment_preview' | 'comment'>, kind: OrderKind | 'any') => [
  guarded(endpoints.comment_preview, ({ world, user, query }): ReviewPreview => {
    const order = ownOrder(world, user.id, query.number('order_id'), kind)
    const goods_list = linesToReview(world, order).map((line) => ({ ...rowGoods(line), order_detail_id: line.id }))
    return { is_comment: flag(isReviewed(order)), goods_list }
  }),
  guarded(endpoints.comment, ({ world, user, body, now }) => {
    const order = ownOrder(world, user.id, body.number('order_id'), kind)
    if (!isConfirmed(order)) refuse('确认收货后才能评价')
    if (isReviewed(order)) refuse('该订单已评价')
    const sent = body.json<WrittenReview[]>('goods_list', [])
    // Goes by the order's own lines and not by what was sent, so foreign ids are ignored and a
    // line without stars is refused. A refusal at any line leaves nothing stored, because storing
    // waits until all have passed.
    const reviews = linesToReview(world, order).map(({ id, goods }) => {
      const said = sent.find((one) => Number(one.order_detail_id) === id)
      // Missing stars become NaN, which the check for whole numbers turns away.
      const stars = Number(said?.score)
      if (!said || !Number.isInteger(stars) || stars < 1 || stars > 5) refuse('请为每件商品打分')
      const content = String(said.content ?? '').trim()
      checkWords(content)
      const pictures = Array.isArray(said.pic_list) ? said.pic_list : []
      // Pictures without a kept file are dropped before the limit is applied, so they use up none
      // of the five places.
      return {
        goodsId: goods.id,
        score: scoreOf(stars),
        avatar_url: user.avatar_url,
        nickname: hiddenName(user.nickname),
        addtime: dayOf(now),
        content: content || SILENT,
        pic_list: pictures.filter((address) => keptFile(world, String(address))).slice(0, MOST_PICTURES),
      }
    })
    // Put in front, because readers expect the newest first.
    writtenReviews(world).unshift(...reviews)
    order.reviewedAt = now
    reportDeed(world, user.id, 'order_comment', order.id)
    // A whole reply, since a plain one would carry an empty message.
    return whole({ code: 0, msg: '评价成功', data: null })
  }),
]
