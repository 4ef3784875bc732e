/*
 * Serves the articles of the platform: their categories, lists, single texts, posters and each
 * user's favourites. The topics come from `topicCategories` and are not changed; readings and
 * favourites are kept per world and merged in by `record` for each answer. Lists are cut to a page
 * first, so that `record` runs just for the topics shown.
 */
import type { PlatformTopic } from '../../contract/records/platformTopic'
import { api } from '../api'
import { toHtml } from '../articles/article'
import { dayOf } from '../days'
import type { Domain } from '../domain'
import { pageOf } from '../paging'
import { topicPoster } from '../pictures/topicPoster'
import { guarded, refuse, serve, whole, type Call } from '../serve'
import { topicCategories } from '../storefront/articles'
import { slice, userSlice } from '../world'
import { texts } from './data'

const PAGE = 6
const FEATURED = -1
const DAY = 86_400_000

/**
 * Ids are places in `topicCategories` counted from 1, and the topic list turns them back with
 * `type - 1`. Reordering the categories therefore changes their ids.
 */
const types = topicCategories.map(({ name }, i) => ({ id: i + 1, name }))
const all = topicCategories.flatMap(({ goods_list }) => goods_list)

/**
 * Favourites that these users start with, by user id. Other users get an empty set, since `new
 * Set(undefined)` has no members.
 */
const samples: Record<number, number[]> = { 1001: [13, 21, 1], 1002: [22], 1003: [3, 11] }

/** Ids of topics, the newest last. */
const favouriteTopics = userSlice((_world, userId) => new Set(samples[userId]))

/** How often this world's users have opened each. */
const reads = slice(() => new Map<number, number>())

const find = (id: number) => all.find((topic) => topic.id === id) ?? refuse('专题不存在或已下线')

/**
 * Adds this world's readings to the topic's own count: 120 and 3 give 123. A call without a user
 * is answered with `is_favorite` 0.
 */
function record({ world, user }: Call, id: number): PlatformTopic {
  const topic = find(id)
  return {
    ...topic,
    read_count: topic.read_count + (reads(world).get(id) ?? 0),
    is_favorite: user && favouriteTopics(world, user.id).has(id) ? 1 : 0,
  }
}

export const platformTopics: Domain = {
  routes: [
    serve(api.default.topic_type, () => ({ list: types })),
    serve(api.default.topic_list, (call) => {
      const type = call.query.number('type', FEATURED)
      // The featured type, also the default, stands for all topics. An unknown type gives an empty
      // list, not a refusal, and its name falls back to the featured one.
      const ofType = type === FEATURED ? all : (topicCategories[type - 1]?.goods_list ?? [])
      return {
        list: pageOf(ofType, call.query, PAGE).list.map(({ id }) => record(call, id)),
        topic_type_name: types.find(({ id }) => id === type)?.name ?? '精选',
      }
    }),
    serve(api.default.topic, (call) => {
      const { world, query } = call
      // The search comes before the counting, so an unknown id is refused and leaves no entry in
      // `reads`.
      const { id } = find(query.number('id'))
      // Counted before `record` is called, so the answer already includes this reading.
      reads(world).set(id, (reads(world).get(id) ?? 0) + 1)
      // The date depends on the topic's place in `all`: the first has the day on which the world
      // began, and each next one is 9 days older, so the third is 18 days back.
      return { ...record(call, id), content: toHtml(texts[id]), addtime: dayOf(world.begun - all.findIndex((one) => one.id === id) * 9 * DAY) }
    }),
    serve(api.default.topic_qrcode, ({ query, request }) => {
      const { id, title, desc } = find(query.number('id'))
      return { pic_url: topicPoster({ title, desc, link: new URL(`/site/#/pages/topic/topic?id=${id}`, request.url).href }) }
    }),
    guarded(api.user.topic_favorite_list, (call) => {
      // A set keeps the order in which ids were added, so it is reversed to show the newest first.
      // User 1001 starts with 1, 21, 13.
      const { list, page_count } = pageOf([...favouriteTopics(call.world, call.user.id)].reverse(), call.query, PAGE)
      return { list: list.map((id) => record(call, id)), page_count }
    }),
    guarded(api.user.topic_favorite, ({ world, user, query }) => {
      const { id } = find(query.number('topic_id'))
      // Only 1 adds the topic; other values remove it. Repeating either is harmless, and adding a
      // topic again does not move it up.
      const isWanted = query.number('action') === 1
      if (isWanted) favouriteTopics(world, user.id).add(id)
      else favouriteTopics(world, user.id).delete(id)
      return whole({ code: 0, msg: isWanted ? '收藏成功' : '已取消收藏', data: null })
    }),
  ],
}
