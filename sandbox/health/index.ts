import type { HealthTopic } from '../../contract/records/search'
import { api } from '../api'
import type { Domain } from '../domains'
import { guarded, refuse, serve } from '../serve'
import { switchLike } from './likes'
import { works } from './works'

const topics: HealthTopic[] = ['换季护肺', '家庭药箱', '睡个好觉', '爸妈健康', '宝宝退烧', '控糖生活'].map((title, i) => ({
  id: i + 1,
  title,
  is_hot: i < 2 ? 1 : 0,
}))

export const health: Domain = {
  routes: [
    serve(api.health.topic_talk, () => topics),
    guarded(api.health.article_like_switch, ({ world, user, query }) => {
      const work = works.find(({ id }) => id === query.number('article_id')) ?? refuse('内容不存在或已下架')
      switchLike(world, work, user.id)
      return null
    }),
  ],
}
