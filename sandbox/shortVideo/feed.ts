import { api } from '../api'
import { workDetail } from '../health/record'
import { isFollowing } from '../health/relations'
import { listedWorks } from '../health/visibility'
import type { Work } from '../health/work'
import { rowPage } from '../rowPage'
import { guarded, serve, type Call } from '../serve'

/** Nobody swipes to the end of so many. */
const ROUNDS = 12

/** Two films, then pictures, until one kind runs out. */
function mixed(works: Work[]) {
  const films = works.filter(({ hasFilm }) => hasFilm)
  const pictures = works.filter(({ hasFilm }) => !hasFilm)
  return [...films.keys()].flatMap((i) => (i % 2 ? [films[i], pictures[(i - 1) / 2]] : [films[i]])).filter(Boolean)
    .concat(pictures.slice(Math.floor(films.length / 2)))
}

/** What everybody gets comes round again, each time from another place on. */
function recommended(call: Call) {
  const first = call.query.number('first_id')
  const works = mixed(listedWorks(call, ({ isArticle, id }) => !isArticle && id !== first))
  return Array.from({ length: ROUNDS }, (_, round) => {
    const start = (round * 7) % (works.length || 1)
    return [...works.slice(start), ...works.slice(0, start)]
  }).flat()
}

export const feed = [
  serve(api.douYin.recommendWorks, (call) => rowPage(recommended(call), call.query, (work) => workDetail(call, work))),
  guarded(api.douYin.attentionWorks, (call) => {
    const works = listedWorks(call, ({ isArticle, authorId }) => !isArticle && isFollowing(call.world, call.user.id, authorId))
    return rowPage(works, call.query, (work) => workDetail(call, work))
  }),
]
