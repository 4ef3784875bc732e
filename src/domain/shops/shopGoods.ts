import { createGoodsList } from '@/domain/goods/goodsList'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'

/** A shop's goods, searched and sorted. `onMatch` hears whether they fit the words or are only near them. */
export const createShopGoods = (mch_id: string, onMatch?: (isMatch: boolean) => void) =>
  createGoodsList({
    ask: (query) => getData(apiTable.shop.all_goods, 'GET', { mch_id, ...query }),
    onPage(data, page) {
      if (page === 1 && data) onMatch?.(!!Number(data.is_match_all))
    },
  })
