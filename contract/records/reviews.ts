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
