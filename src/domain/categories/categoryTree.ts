import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'

/** All three levels. */
export const fetchCategories = () => getData(apiTable.default.cat_list, 'GET')
