/*
 * Pages through a mixed list whose first page is answered from the block's own settings and whose
 * later pages come from the server. The settings are shared state: begin stores them before the
 * pager asks, and a later page cannot be requested without them.
 */
import type { GuessLikeSettings } from '@contract/records/decoratedBlocks'
import type { LikedEntry, LikedPage, LikedWork } from '@contract/records/goodsLists'
import { createPager, type PageReply } from '@/domain/lists/pager'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { askForWorks } from '@/domain/works/askForWorks'
import { visitorFields } from './visitor'

export const isWork = (entry: LikedEntry): entry is LikedWork => Number(entry.type) === 2

/**
 * With the type in the key, entries of different types may share an id.
 */
export const likeKey = ({ type, id }: LikedEntry) => `${type} ${id}`

/** What the visitor of a decorated page may like. The first page comes with the page itself. */
export function createLikes(page_id: number) {
  let settings: GuessLikeSettings | undefined

  async function ask(page: number): Promise<PageReply<LikedPage>> {
    if (page === 1) return { code: 0, data: { data: [...(settings?.list ?? [])], is_page_more: settings?.is_page_more ?? 0 } }
    const { goods_show, health_show, show_count, count } = settings!
    const fields = { page, goods_show, health_show, show_count, count, page_id, ...visitorFields() }
    return askForWorks(
      () => getData(apiTable.default.guess_like_list, 'GET', fields),
      ({ data }) => data.filter(isWork),
    )
  }

  const pager = createPager<LikedPage>({ ask, keyOf: likeKey })

  /** Whoever has read on keeps his place in the list. */
  async function renew(list: LikedEntry[]) {
    const fresh = new Map(list.map((entry) => [likeKey(entry), entry]))
    // Rows without a fresh entry stay as they are, since Object.assign ignores undefined.
    for (const row of pager.rows) Object.assign(row, fresh.get(likeKey(row)))
  }

  return {
    pager,
    begin(param: GuessLikeSettings) {
      // Measured against the old list, so before settings is replaced: 20 rows against 10 first
      // entries means that further pages were loaded.
      const isReadOn = !!settings && pager.rows.length > settings.list.length
      settings = { ...param, list: Array.isArray(param.list) ? param.list.filter(Boolean) : [] }
      return isReadOn ? renew(settings.list) : pager.refresh()
    },
    clear: () => void pager.rows.splice(0),
  }
}
