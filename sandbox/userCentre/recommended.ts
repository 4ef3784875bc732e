import type { RecommendedGoods, RecommendedItem, RecommendedWork } from '../../contract/records/userCentre'
import { goodsOnSale } from '../catalogue/aisles'
import type { Goods } from '../catalogue/goods'
import { liked } from '../catalogue/listings'
import { likeState } from '../health/likes'
import { works, type Work } from '../health/works'
import { pageOf } from '../paging'
import type { Call } from '../serve'

/** A work stands after so many goods. */
const BETWEEN = 6

function goodsItem(call: Call, goods: Goods): RecommendedGoods {
  const { cover_pic: pic_url, all_sales: sales, page_url: _link, ...rest } = liked(call, goods)
  return { ...rest, pic_url, sales }
}

const workItem = ({ world }: Call, work: Work): RecommendedWork => ({
  type: 2,
  id: work.id,
  cover_image: work.cover,
  title: work.title,
  author_name: work.author,
  give_num: likeState(world, work).give_num,
  have_video: work.isVideo ? '1' : '0',
})

/** What others look at: the newest of the goods that anybody may buy, with works between them. */
export function recommended(call: Call): { list: RecommendedItem[]; row_count: number } {
  const goods = goodsOnSale(call.world)
    .filter(({ supplier, negotiable, family }) => !supplier && !negotiable && family.drug?.mark !== 'rx')
    .toSorted((one, other) => other.novelty + other.appeal - one.novelty - one.appeal)
  const items = goods.flatMap((one, i) => {
    const work = (i + 1) % BETWEEN ? undefined : works[Math.floor(i / BETWEEN)]
    return work ? [one, work] : [one]
  })
  const { list } = pageOf(items, call.query, Math.min(50, call.query.number('limit', 20)))
  return {
    list: list.map((item) => ('family' in item ? goodsItem(call, item) : workItem(call, item))),
    row_count: items.length,
  }
}
