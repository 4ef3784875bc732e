import type { Id } from './id'
import type { OrderRowGoods } from './order'

export interface Review {
  avatar_url: string
  nickname: string
  addtime: string
  content: string
  pic_list: string[]
}

/** One page of a goods' reviews. A `score` of 3 asks for good ones, 2 middling, 1 bad, 4 those with pictures. */
export interface ReviewPage {
  comment_count: Record<'score_all' | 'score_3' | 'score_2' | 'score_1' | 'score_4', number>
  list: Review[]
  page_count: number
}

/** What the buyer of an order is asked about. */
export interface ReviewPreview {
  /** 1 = he has said it already */
  is_comment: number | string
  goods_list: (OrderRowGoods & { order_detail_id: Id })[]
}

/** What he says about one of them. */
export interface WrittenReview {
  order_detail_id: Id
  /** Stars, 1 to 5. */
  score: number
  content: string
  pic_list: string[]
}
