import type { FoundUser } from '../../contract/records/videoSearch'
import { api } from '../api'
import type { Domain } from '../domain'
import { highlights } from '../health/data/highlights'
import { authorOf, homeOf } from '../health/people'
import { workDetail, workRecord } from '../health/record'
import { attentionType } from '../health/relations'
import { searchWorks } from '../health/search'
import { hottestFirst } from '../health/topics'
import { listedWorks } from '../health/visibility'
import { rowPage } from '../rowPage'
import { guarded, serve, type Call } from '../serve'
import { users } from '../users/user'
import { forgetSearch, keepSearch, searchesOf } from './kept'

const keptBy = ({ world, user }: Call) => (user ? searchesOf(world, user.id) : [])

function foundUser({ world, user }: Call, id: number): FoundUser {
  const { name, avatar, isRobot } = authorOf(world, id)
  return {
    id,
    nickname: name,
    avatar_url: avatar,
    health_center_desc: homeOf(world, id).intro,
    attention_type: attentionType(world, user?.id, id),
    ...(isRobot && { trb: isRobot }),
  }
}

/** One search for films, users and articles; goods are found by the shop's own. */
export const videoSearch: Domain = {
  routes: [
    serve(api.douYin.getRecord, (call) => rowPage(keptBy(call), call.query, (search) => search)),
    serve(api.douYin.getRecordAll, keptBy),
    guarded(api.douYin.addRecord, ({ world, user, body }) => {
      const keywords = body.text('keywords')
      // Whoever looks for blanks may do so, but would find nothing to tap among what he has looked for.
      if (keywords) keepSearch(world, user.id, keywords)
      return null
    }),
    guarded(api.douYin.delRecord, ({ world, user, body }) => {
      forgetSearch(world, user.id, body.number('id'))
      return null
    }),
    serve(api.douYin.hotSearchTopic, ({ world, query }) =>
      rowPage(hottestFirst(world), query, (topic) => ({ ...topic, is_hot: !!topic.is_hot })),
    ),

    serve(api.douYin.getSearchVideo, (call) =>
      rowPage(searchWorks(call, call.query.text('keywords'), false), call.query, (work) => workDetail(call, work)),
    ),
    serve(api.douYin.searchUser, (call) => {
      const keyword = call.query.text('keywords').toLowerCase()
      const found = [...users(call.world).values()].filter(({ nickname }) => keyword && nickname.toLowerCase().includes(keyword))
      return rowPage(found, call.query, ({ id }) => foundUser(call, id))
    }),
    serve(api.douYin.getSearchArticle, (call) =>
      rowPage(searchWorks(call, call.query.text('keywords'), true), call.query, (work) => workRecord(call, work)),
    ),
    serve(api.douYin.article_special_area_list, (call) =>
      rowPage(
        listedWorks(call, ({ id, isArticle }) => isArticle || highlights.includes(id)),
        call.query,
        (work) => workRecord(call, work),
      ),
    ),
  ],
}
