/*
 * Runs the merchant's list of goods: a tab and a keyword form the query, a pager fetches its
 * pages, and a menu lets him put goods on sale, take them off or delete them. A new query starts
 * the list over, while a change to goods renews it, as does showing the page. One reactive state
 * carries all of this, together with the goods whose menu is open.
 */
import { MchGoodsTab, type MchGoodsEntry } from '@contract/records/merchantTrade'
import { shallowReactive } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { usePagedList } from '@/domain/lists/usePagedList'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { closeOnBackKey, onShow, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { confirm } from '@/utils/confirm'
import { oneAtATime } from '@/utils/oneAtATime'

export const goodsTabs = [
  { key: MchGoodsTab.OnSale, name: '出售中' },
  { key: MchGoodsTab.SoldOut, name: '售罄' },
  { key: MchGoodsTab.Warehouse, name: '仓库中' },
  { key: MchGoodsTab.Newest, name: '最新' },
]

/** What the user's own shop sells, by state, and what he does with it. */
export function useMerchantGoods() {
  const page = usePage()
  const query = shallowReactive({ status: MchGoodsTab.OnSale as number, keyword: '' })
  const list = createPager({
    ask: (number) => getData(apiTable.shop.goods, 'GET', { ...query, page: number }),
    keyOf: ({ id }) => id,
  })
  usePagedList(list)
  onShow(() => void list.renew())

  // Takes a part of the query, so a new tab keeps the keyword and a search keeps the tab. The
  // query has to change before the restart, because the pager's ask reads it anew for each page.
  function show(change: Partial<typeof query>) {
    Object.assign(query, change)
    state.more = undefined
    void page.scrollTo(0, 0)
    void list.restart()
  }

  /** A lost answer leaves open what has happened, which the list then tells. */
  const change = oneAtATime(async (send: () => ReturnType<typeof getData>, done: string) => {
    state.more = undefined
    const reply = await answerToTap(send())
    if (reply) void showToast({ title: reply.code === 0 ? done : (reply.msg ?? '') })
    await list.renew()
  })

  const state = shallowReactive({
    list,
    query,
    /** The goods whose menu is open. */
    more: undefined as number | undefined,
    tabCut: (status: number) => show({ status }),
    getSearch: (keyword: string) => show({ keyword: keyword.trim() }),
    // A second tap on the same goods closes the menu, and a tap on others moves it there.
    selectMore: (id: number) => (state.more = state.more === id ? undefined : id),
    putaway({ id, status }: MchGoodsEntry) {
      // Status 0, as number or text, goes to 1, and anything else goes to 0.
      const isNew = Number(status) === 0
      const fields = { goods_id: id, status: isNew ? 1 : 0 }
      return change(() => getData(apiTable.shop.set_status, 'POST', fields), isNew ? '上架成功' : '下架成功')
    },
    async getDele({ id, name }: MchGoodsEntry) {
      state.more = undefined
      if (!(await confirm('删除商品', `“${name}”删除后无法恢复，确定删除吗？`))) return
      await change(() => getData(apiTable.shop.delete, 'POST', { goods_id: id }), '删除成功')
    },
  })
  closeOnBackKey(
    () => state.more !== undefined,
    () => (state.more = undefined),
  )
  return state
}

export type MerchantGoods = ReturnType<typeof useMerchantGoods>
