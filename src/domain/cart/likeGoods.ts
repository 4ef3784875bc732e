import { computed, reactive } from 'vue'
import { idOf } from '@/domain/goods/shownGoods'
import { createPager } from '@/domain/lists/pager'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { isSet } from '@/utils/flags'

const limit = 10

/** What the shop recommends beside the cart, unless the shop or the user has turned it off. */
export function createLikeGoods() {
  const pager = createPager({
    ask: (page) => getData(apiTable.cart.goods_hot, 'GET', { page, limit }),
    keyOf: idOf,
  })
  const switches = reactive({ likeGoodsSwitch: false, isWelcome: false })

  async function getLikeGoodsSwitch() {
    const [shop, user] = await Promise.all([
      unlessLost(getData(apiTable.cart.switch_recommanded, 'GET')),
      unlessLost(getData(apiTable.user.get_recommend_info, 'GET')),
    ])
    if (shop?.code === 0) switches.likeGoodsSwitch = !!Number(shop.data.flag)
    if (user?.code === 0) switches.isWelcome = isSet(user.data.individuation_recommend)
  }

  return {
    pager,
    isShown: computed(() => switches.likeGoodsSwitch && switches.isWelcome),
    refresh() {
      void getLikeGoodsSwitch()
      void pager.refresh()
    },
  }
}
