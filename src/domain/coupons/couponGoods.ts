import type { Category } from '@contract/records/categories'
import { ref, shallowRef } from 'vue'
import { createGoodsList } from '@/domain/goods/goodsList'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import type { PageOptions } from '@/platform/pages'
import { isSet } from '@/utils/flags'

/** Ids for the server, whether a link tells them as JSON text of a list, plainly, or not at all. */
function idsIn(text = '') {
  return text.match(/\d+/g)?.filter((id) => Number(id)).join(',') || 0
}

const valueOf = (text?: string) => (text && text !== 'null' ? text : 0)

export const EVERYTHING = 0

/** What can be bought with a coupon, or with a gift card. */
export function createCouponGoods(options: PageOptions) {
  const { goods_id, cat_id, brand_id, mch_id, appoint_type, department_id, filter_goods_ids } = options
  const byGiftCard = isSet(options.is_gift_card_goods)
  const scope = {
    goods_id: valueOf(goods_id),
    mch_cat_id: idsIn(cat_id),
    brand_id: idsIn(brand_id),
    mch_id,
    appoint_type,
    department_id_list: department_id || undefined,
    filter_goods_ids: valueOf(filter_goods_ids),
    is_coupon: byGiftCard ? 0 : 1,
    is_gift_card_goods: byGiftCard ? 1 : 0,
  }
  /** The categories that these goods are divided into, and the chosen one. */
  const cat_list = shallowRef<Pick<Category, 'id' | 'name'>[]>([])
  const status = ref(EVERYTHING)

  const list = createGoodsList({
    ask: ({ keyword, sort_type = 0, ...query }) =>
      getData(apiTable.default.coupon_goods, 'GET', {
        ...scope,
        ...query,
        sort_type,
        goods_name: keyword,
        ...(status.value !== EVERYTHING && { cat_id: status.value }),
      }),
    onPage: (data) => void (cat_list.value = data.cat_list ?? []),
  })

  return {
    ...list,
    cat_list,
    status,
    tabCut(category: number) {
      status.value = category
      return list.pager.restart()
    },
  }
}
