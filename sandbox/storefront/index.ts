import { api } from '../api'
import type { Domain } from '../domains'
import { refuse, serve } from '../serve'
import { home } from './home'

const HOME = -1

export const storefront: Domain = {
  routes: [
    serve(api.default.index, ({ query }) => {
      const page_id = query.number('page_id', HOME)
      return page_id === HOME || page_id === home.page_id ? home : refuse('页面不存在或已下线')
    }),
  ],
}
