import { computed } from 'vue'
import { idOf } from '@/domain/goods/shownGoods'
import { createPager } from '@/domain/lists/pager'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { isSet } from '@/utils/flags'

const limit = 10

/** What the shop recommends beside the cart, unless the shop or the user has turned it off. */
export function createLikeGoods() {
  const pager = createPager({
    ask: (page) => getData(apiTable.cart.goods_hot, 'GET', { page, limit }),
    keyOf: idOf,
  })
  const shop = createLoader({ ask: () => getData(apiTable.cart.switch_recommanded, 'GET') })
  const user = createLoader({ ask: () => getData(apiTable.user.get_recommend_info, 'GET') })

  return {
    pager,
    isShown: computed(() => !!Number(shop.record?.flag) && isSet(user.record?.individuation_recommend)),
    /** Answers whether all of it has come. */
    async refresh() {
      const outcomes = await Promise.all([shop.load(), user.load(), pager.refresh()])
      return !outcomes.includes('failed')
    },
  }
}
