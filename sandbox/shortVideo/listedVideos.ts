/*
 * Answers the calls on short videos: the list by column, one film with its goods, and a user's
 * collected films. Handlers find works through listedWorks or workFor, which take the call, and
 * listedVideo turns a work's record into the shape of the contract. The marks under 'collects' in
 * the world are the shared state: collect changes them, and the user's own list reads them back.
 */
import type { ListedVideo } from '../../contract/records/listedVideo'
import { api } from '../api'
import { liveGoods } from '../anchors/rooms'
import { onSaleAmong } from '../catalogue/addedGoods'
import { markedBy, marksOf, switchMark } from '../health/marks'
import { navs } from '../health/data/navs'
import { workRecord } from '../health/record'
import { listedWorks, workFor } from '../health/visibility'
import type { Work } from '../health/work'
import { pageOf } from '../paging'
import { guarded, refuse, serve, type Call, type UserCall } from '../serve'

function listedVideo(call: Call, work: Work): ListedVideo {
  const { id, cover_image, title, avatar_url, author_name, collection_num } = workRecord(call, work)
  return { id, pic_url: cover_image, title, logo: avatar_url, name: author_name, fictitious_collection: collection_num }
}

/**
 * The id comes from the query unless one is passed, as collect does with the id from the body. A
 * work without a film is refused here, so callers can go on without a check.
 */
const filmAsked = (call: Call, id = call.query.number('id')) => {
  const work = workFor(call, id)
  return work.hasFilm ? work : refuse('视频已下架')
}

/** Asked twice, it stays as it was wished. */
function collect(call: UserCall, isWanted: boolean) {
  const { id } = filmAsked(call, call.body.number('id'))
  // switchMark turns the mark over, so it may run only when the present state differs from the
  // wish. Without the comparison, collecting a film twice would take its mark off again.
  if (marksOf(call.world, 'collects', id).has(call.user.id) !== isWanted) switchMark(call.world, 'collects', id, call.user.id)
  return null
}

/** All films of the community, by their column. */
export const listedVideos = [
  serve(api.video.list, (call) => {
    // Kept whole, before the column filter, because cat_list is worked out from it: choosing one
    // column must not make the others disappear.
    const films = listedWorks(call, ({ hasFilm, isArticle }) => hasFilm && !isArticle)
    const category = call.query.number('cat_id')
    // Without a cat_id, or with 0, films of all columns pass.
    const { list, page_count } = pageOf(films.filter(({ navId }) => !category || navId === category), call.query, 10)
    return {
      cat_list: navs.filter(({ id, name }) => name && films.some(({ navId }) => navId === id)).map(({ id, name }) => ({ id, name })),
      list: list.map((work) => listedVideo(call, work)),
      page_count,
    }
  }),
  serve(api.video.details, (call) => {
    const work = filmAsked(call)
    return {
      ...listedVideo(call, work),
      video_url: work.material[0].address,
      is_collection: workRecord(call, work).is_collect === 1 ? 1 : 0,
    }
  }),
  serve(api.video.video_goods, (call) => onSaleAmong(call.world, [filmAsked(call).goodsId]).map(liveGoods)),
  guarded(api.video.collection, (call) => collect(call, true)),
  guarded(api.video.cancel_collection, (call) => collect(call, false)),
  guarded(api.user.collection_short_video, (call) => {
    const films = new Map(listedWorks(call, ({ hasFilm, isArticle }) => hasFilm && !isArticle).map((work) => [work.id, work]))
    // The marks give the order. A marked work that is no longer listed has no entry in the map,
    // and flatMap drops the empty array that stands for it.
    const own = markedBy(call.world, 'collects', call.user.id).flatMap((id) => films.get(id) ?? [])
    const { list, page_count } = pageOf(own, call.query, 10)
    return { list: list.map((work) => listedVideo(call, work)), page_count }
  }),
]
