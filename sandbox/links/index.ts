import { api } from '../api'
import type { Domain } from '../domains'
import { act } from '../levers'
import { guarded, refuse, serve } from '../serve'
import { slice } from '../world'

/** What operators have taken back; everything else that a link names is open. */
const withdrawn = slice(() => ({ topics: new Set<number>(), works: new Set<number>() }))

export const links: Domain = {
  routes: [
    serve(api.default.check_time_start, ({ world, query }) => {
      if (withdrawn(world).topics.has(query.number('page_id'))) refuse('暂未发布')
      return null
    }),
    serve(api.default.check_article, ({ world, query }) => {
      if (withdrawn(world).works.has(query.number('article_id'))) refuse('该内容已下架')
      return null
    }),
    guarded(api.user.login_status, () => ({ code: '/pages/lumoraWebview/lumoraWebview?type=3&url=/site/%23/service' })),
  ],
  acts: [
    act('withdraw-topic', '下架专题', (world, { page_id }) => void withdrawn(world).topics.add(Number(page_id))),
    act(
      'withdraw-work',
      '下架文章或视频',
      (world, { article_id }) => void withdrawn(world).works.add(Number(article_id)),
    ),
  ],
}
