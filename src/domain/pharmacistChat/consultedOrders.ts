import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { createPager } from '@/domain/lists/pager'

/** The orders that the user can ask about. */
export const createConsultedOrders = () =>
  createPager({
    ask: (page) => getData(apiTable.ask_doctor.order_list, 'POST', { page }),
    keyOf: ({ from_table, id }) => `${from_table}${id}`,
  })
