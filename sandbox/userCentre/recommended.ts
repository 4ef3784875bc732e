import type { RecommendedGoods, RecommendedItem, RecommendedWork } from '../../contract/records/userCentre'
import { goodsOnSale } from '../catalogue/aisles'
import type { Goods } from '../catalogue/goods'
import { liked } from '../catalogue/listings'
import { workRecord } from '../health/record'
import { listedWorks } from '../health/visibility'
import type { Work } from '../health/work'
import { pageOf } from '../paging'
import type { Call } from '../serve'

/** A work stands after so many goods. */
const BETWEEN = 6

function goodsItem(call: Call, goods: Goods): RecommendedGoods {
  const { cover_pic: pic_url, all_sales: sales, page_url: _link, ...rest } = liked(call, goods)
  return { ...rest, pic_url, sales }
}

function workItem(call: Call, work: Work): RecommendedWork {
  const { id, cover_image, title, author_name, give_num, have_video } = workRecord(call, work)
  return { type: 2, id, cover_image, title, author_name, give_num, have_video: String(have_video) }
}

/** What others look at: the newest of the goods that anybody may buy, with works between them. */
export function recommended(call: Call, limit = Math.min(50, call.query.number('limit', 20))): { list: RecommendedItem[]; row_count: number } {
  const goods = goodsOnSale(call.world)
    .filter(({ supplier, negotiable, family }) => !supplier && !negotiable && family.drug?.mark !== 'rx')
    .toSorted((one, other) => other.novelty + other.appeal - one.novelty - one.appeal)
  const works = listedWorks(call)
  const items = goods.flatMap((one, i) => {
    const work = (i + 1) % BETWEEN ? undefined : works[Math.floor(i / BETWEEN)]
    return work ? [one, work] : [one]
  })
  const { list } = pageOf(items, call.query, limit)
  return {
    list: list.map((item) => ('family' in item ? goodsItem(call, item) : workItem(call, item))),
    row_count: items.length,
  }
}
