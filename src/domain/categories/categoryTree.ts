import type { FirstCategory } from '@contract/records/categories'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'

/** All three levels; undefined when they did not come. */
export async function fetchCategories(): Promise<FirstCategory[] | undefined> {
  const reply = await unlessLost(getData(apiTable.default.cat_list, 'GET'))
  return reply?.code === 0 ? reply.data.list : undefined
}
