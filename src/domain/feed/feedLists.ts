import type { RowPage } from '@contract/records/rowPage'
import type { WorkDetail } from '@contract/records/work'
import type { PageReply, Pager } from '@/domain/lists/pager'
import { rowsOf } from '@/domain/lists/readPage'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { askForWork } from '@/domain/works/askForWorks'
import { createWorkPager } from '@/domain/works/workPager'
import type { PageOptions } from '@/platform/pages'
import { recordIn } from '@/utils/recordIn'
import type { FeedList } from './feedKind'

const PAGE_SIZE = 10

/** A player's works, with the way to their first page. */
export type LoadedFeed = Pager<WorkDetail> & FeedList

export function createFeedList(
  ask: (page: number) => Promise<PageReply<RowPage<WorkDetail>>>,
  news?: (data: RowPage<WorkDetail>) => WorkDetail[],
): LoadedFeed {
  let total = 0
  const works = createWorkPager({
    ask,
    news,
    // The same work may be recommended again later on.
    keyOf: undefined,
    onPage(data: RowPage<WorkDetail>, page) {
      if (page === 1) total = data.total
    },
  })
  return Object.defineProperty(works, 'total', { get: () => total })
}

export const askForFeed = (address: typeof apiTable.douYin.recommendWorks, current: number, more: object = {}) =>
  getData_silent(address, 'GET', { current, pageSize: PAGE_SIZE, ...more })

/** The one work that a link names. */
export const singleWork = (id: string, topic_type?: string): LoadedFeed =>
  createFeedList(async () => {
    const reply = await askForWork({ id, topic_type })
    return { ...reply, data: { data: reply.data ? [reply.data.data] : [], last_page: 1, total: 1 } }
  })

/** The work of a link, then what is recommended to go with it. */
export function worksAfter(link?: string): LoadedFeed {
  const currentItem = recordIn<WorkDetail>(link)
  // They may be another reader's by now, or what this one has changed since.
  for (const mark of ['is_like', 'is_give', 'is_collect', 'type'] as const) delete currentItem[mark]
  const { id } = currentItem
  const ask = async (current: number) => {
    const [reply, work] = await Promise.all([
      askForFeed(apiTable.douYin.recommendWorks, current, { first_id: id ?? '' }),
      // A link that was cut off still names it.
      id && current === 1 && !currentItem.material ? askForWork({ id }) : undefined,
    ])
    const first = work ? work.data?.data : (currentItem as WorkDetail)
    if (current > 1 || reply.code !== 0 || !first?.id) return reply
    return { ...reply, data: { ...reply.data, data: [first, ...rowsOf(reply.data)] } }
  }
  return createFeedList(ask, (page) => rowsOf(page).filter((work) => work !== currentItem))
}

/** What a list of works showed from the tapped one on; its further pages have ten works each. */
export function worksOfList({ isHotFlag, searchKey = '', nowKey, pageSize, current }: PageOptions): LoadedFeed {
  const pages = Number(current) || 1
  const first = { current: 1, pageSize: (Number(pageSize) || PAGE_SIZE) * pages }
  return createFeedList(async (page) => {
    const query = page === 1 ? first : { current: pages + page - 1, pageSize: PAGE_SIZE }
    const reply =
      isHotFlag === 'false'
        ? await getData_silent(apiTable.douYin.getSearchVideo, 'GET', { ...query, keywords: searchKey })
        : await getData_silent(apiTable.health.article_square_list, 'GET', { ...query, ...(page === 1 && { have_video: 1 }) })
    if (page === 1 && reply.code === 0) reply.data.data?.splice(0, Number(nowKey) || 0)
    return reply
  })
}
