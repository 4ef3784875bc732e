import type { ListedVideo } from '../../contract/records/listedVideo'
import { api } from '../api'
import { navs } from '../health/data/navs'
import { workRecord } from '../health/record'
import { listedWorks } from '../health/visibility'
import type { Work } from '../health/work'
import { pageOf } from '../paging'
import { serve, type Call } from '../serve'

export function listedVideo(call: Call, work: Work): ListedVideo {
  const { id, cover_image, title, avatar_url, author_name, collection_num } = workRecord(call, work)
  return { id, pic_url: cover_image, title, logo: avatar_url, name: author_name, fictitious_collection: collection_num }
}

/** All films of the community, by their column. */
export const listedVideos = [
  serve(api.video.list, (call) => {
    const films = listedWorks(call, ({ hasFilm, isArticle }) => hasFilm && !isArticle)
    const category = call.query.number('cat_id')
    const { list, page_count } = pageOf(films.filter(({ navId }) => !category || navId === category), call.query, 10)
    return {
      cat_list: navs.filter(({ id, name }) => name && films.some(({ navId }) => navId === id)).map(({ id, name }) => ({ id, name })),
      list: list.map((work) => listedVideo(call, work)),
      page_count,
    }
  }),
]
