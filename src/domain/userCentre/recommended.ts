import type { RecommendedItem, RecommendedWork } from '@contract/records/userCentre'
import { createPager } from '@/domain/lists/pager'
import type { ReadWork } from '@/domain/pageOffers'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { buildLink } from '@/platform/pages'

const limit = 20

export const isWork = (item: RecommendedItem): item is RecommendedWork => Number(item.type) === 2

export const recommendedKey = ({ type, id }: RecommendedItem) => `${type} ${id}`

export const isVideo = ({ have_video }: RecommendedWork) => String(have_video) !== '0'

export function workLink(work: RecommendedWork) {
  const page = isVideo(work) ? 'healthVideo/healthVideo' : 'healthArticle/healthArticle'
  return buildLink(`/pages/healthScience/${page}`, { articleId: work.id })
}

/** Goods and works that others look at. */
export function createRecommended() {
  const pager = createPager({
    ask: (page) => getData(apiTable.user.goods_hot, 'GET', { page, limit }),
    pageSize: limit,
    keyOf: recommendedKey,
  })
  return {
    pager,
    /** The reader comes back from a work, where he may have liked it. */
    articleBack({ id, give_num }: ReadWork) {
      const work = pager.rows.find((item) => isWork(item) && String(item.id) === String(id))
      if (work) Object.assign(work, { give_num })
    },
  }
}
