import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { createGoodsList } from './goodsList'

const PAGE = 20

export const createBrandGoods = (brand_id = '') =>
  createGoodsList({
    async ask(query) {
      const { code, list, page_count } = await getData(apiTable.default.brand_goods_list, 'GET', { ...query, limit: PAGE, brand_id })
      return { code, data: { list, page_count } }
    },
  })
