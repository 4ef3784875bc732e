import { createPager } from '@/domain/lists/pager'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'

/** What people talk about in the health pages, the hottest first. */
export const createTopicPager = (pageSize: number) =>
  createPager({
    ask: (current) => getData(apiTable.health.topic_list, 'GET', { current, pageSize }),
    keyOf: ({ id }) => id,
  })
