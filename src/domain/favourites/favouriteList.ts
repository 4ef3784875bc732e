import type { Reply } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import { createPager, type PageReply } from '@/domain/lists/pager'
import { unlessLost } from '@/domain/server/unlessLost'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'

interface FavouriteKind<Row> {
  ask: (page: number) => Promise<PageReply<{ list: Row[]; page_count: number }>>
  cancel: (row: Row) => Promise<Reply>
}

/** What the user has marked of one kind. */
export function createFavouriteList<Row extends { id: Id }>({ ask, cancel }: FavouriteKind<Row>) {
  let askedPage = 1
  const pager = createPager({
    ask: (page) => ask((askedPage = page)),
    keyOf: ({ id }: Row) => id,
  })

  const cancelFavorite = oneAtATime(async (row: Row) => {
    const reply = await unlessLost(cancel(row))
    if (reply?.code === 0) pager.drop(row)
    if (reply) void showToast({ title: reply.msg || '已取消收藏' })
  })

  return {
    pager,
    cancelFavorite,
    /** Marks may have changed on a page that was opened from here. A longer list would lose its further pages. */
    look: () => void (askedPage === 1 && pager.refresh()),
  }
}

export type FavouriteList<Row extends { id: Id }> = ReturnType<typeof createFavouriteList<Row>>
