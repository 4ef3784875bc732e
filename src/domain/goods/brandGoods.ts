/*
 * Reads the goods of one brand in pages of 20, wrapping the shared goods list with a search text
 * that the holder can bind to a field.
 */
import { ref } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { createGoodsList } from './goodsList'

const PAGE = 20

export function createBrandGoods(brand_id = '') {
  /** In the search field. Whatever starts the list anew looks for it. */
  const text = ref('')
  let keyword = ''

  const list = createGoodsList({
    async ask(query) {
      // Later pages reuse the keyword of page 1, so typing while scrolling cannot mix two
      // searches.
      if (query.page === 1) keyword = text.value.trim()
      const fields = { ...query, keyword, limit: PAGE, brand_id }
      const { code, list, page_count } = await getData(apiTable.default.brand_goods_list, 'GET', fields)
      return { code, data: { list, page_count } }
    },
  })
  return { text, ...list }
}
