import { createPager } from '@/domain/lists/pager'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'

/** What stands below a goods page's own contents. */
export function createRelatedGoods(goods_id: number | string) {
  let isRefused = false

  const pager = createPager({
    async ask(page) {
      const reply = await getData(apiTable.default.goods_recommend, 'GET', { goods_id, page })
      isRefused ||= reply.code !== 0
      return reply
    },
    keyOf: ({ id }) => id,
  })

  return {
    pager,
    /** Once refused, the list stays as it is: nothing on the page speaks of it. */
    async more() {
      if (!isRefused) await pager.more()
    },
  }
}
