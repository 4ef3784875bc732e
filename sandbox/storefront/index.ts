import { api } from '../api'
import type { Domain } from '../domains'
import { refuse, serve } from '../serve'
import { home, homeShare } from './home'

const HOME = -1

export const storefront: Domain = {
  routes: [
    serve(api.default.index, ({ query }) => {
      const page_id = query.number('page_id', HOME)
      return page_id === HOME || page_id === home.page_id ? home : refuse('页面不存在或已下线')
    }),
    serve(api.special.template_share_info, ({ query }) =>
      query.number('page_id', HOME) === home.page_id ? homeShare : refuse('该页面没有分享信息'),
    ),
  ],
}
