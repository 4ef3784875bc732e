import type { RelatedGoods } from '@contract/records/goodsLists'
import { createPager } from '@/domain/lists/pager'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'

/** What stands below a goods page's own contents. */
export function createRelatedGoods(goods_id: number | string) {
  let isRefused = false

  const pager = createPager({
    async ask(page) {
      const reply = await getData(apiTable.default.goods_recommend, 'GET', { goods_id, page })
      if (reply.code !== 0) isRefused = true
      else if (page === 1) reply.data.list.push(...restOf(reply.data.list))
      return reply
    },
    keyOf: ({ id }) => id,
  })

  /** Whoever comes back from one of them finds the list as long as he left it. */
  function restOf(fresh: RelatedGoods[]) {
    const known = new Set(fresh.map(({ id }) => id))
    return pager.rows.filter(({ id }) => !known.has(id))
  }

  return {
    pager,
    /** Goes on until there is something new to see. */
    async more() {
      const count = pager.rows.length
      let hasMore = !isRefused
      while (hasMore && pager.rows.length === count) hasMore = (await pager.more()) === 'loaded'
    },
  }
}
