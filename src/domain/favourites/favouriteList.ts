/*
 * Joins a paged list of marked things with the tap that removes a mark. The caller supplies both
 * requests, so one implementation serves every kind whose rows have an id.
 */
import type { Reply } from '@contract/api/endpoint'
import type { Id } from '@contract/records/id'
import { createPager, type PageReply } from '@/domain/lists/pager'
import { answerToTap } from '@/domain/server/answerToTap'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'

interface FavouriteKind<Row> {
  ask: (page: number) => Promise<PageReply<{ list: Row[]; page_count: number }>>
  cancel: (row: Row) => Promise<Reply>
}

/** What the user has marked of one kind. */
export function createFavouriteList<Row extends { id: Id }>({ ask, cancel }: FavouriteKind<Row>) {
  const pager = createPager({ ask, keyOf: ({ id }: Row) => id })

  const cancelFavorite = oneAtATime(async (row: Row) => {
    const reply = await answerToTap(cancel(row))
    // The row leaves the loaded list only on code 0, without a new request. A refusal keeps it and
    // shows the server's message; a lost answer shows no toast here.
    if (reply?.code === 0) pager.drop(row)
    if (reply) void showToast({ title: reply.msg || '已取消收藏' })
  })

  return {
    pager,
    cancelFavorite,
    /** Marks may have changed on a page that was opened from here. */
    look: () => void pager.renew(),
  }
}

export type FavouriteList<Row extends { id: Id }> = ReturnType<typeof createFavouriteList<Row>>
