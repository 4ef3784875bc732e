/*
 * Answers the calls that list works: columns, newest, square, followed authors, picked works and
 * search. Nearly all follow one path: listedWorks or searchWorks gives the works for this caller,
 * a test narrows them, and page cuts out the page asked for and turns its works into records.
 * Filtering comes before paging, so that pages stay full.
 */
import { api } from '../api'
import { rowPage } from '../rowPage'
import { refuse, serve, type Call } from '../serve'
import { banners } from './data/banners'
import { EVERYTHING, navs, PICKED, pickedTitle } from './data/navs'
import { highlights } from './data/highlights'
import { workDetail, workRecord } from './record'
import { isFollowing, followedBy } from './relations'
import { searchWorks } from './search'
import { listedWorks } from './visibility'
import type { Work } from './work'

const page = (call: Call, works: Work[], pageSize?: number) =>
  rowPage(works, call.query, (work) => workRecord(call, work), pageSize)

/**
 * Sorting is stable and makes a new array: pinned works move ahead, and both groups keep the order
 * they came in.
 */
const pinnedFirst = (works: Work[]) => works.toSorted((one, other) => Number(other.isPinned) - Number(one.isPinned))

export const feeds = [
  serve(api.health.get_nav, () => navs),
  serve(api.health.get_nav_title, ({ query }) => ({
    data: { name: (navs.find(({ id }) => id === query.number('id')) ?? refuse('栏目不存在')).name || pickedTitle },
  })),
  serve(api.health.nav_article, (call) => {
    const nav = call.query.number('nav_id')
    // A work without a column has navId 0 and shows up under EVERYTHING, or under PICKED when
    // highlights names it. The highlights select but do not order.
    const isIn = ({ id, navId }: Work) => nav === EVERYTHING || (nav === PICKED ? highlights.includes(id) : navId === nav)
    return page(call, pinnedFirst(listedWorks(call, isIn)))
  }),
  serve(api.health.article_new_list, (call) => page(call, listedWorks(call))),
  serve(api.health.article_square_list, (call) => {
    // Articles stay out. have_video 1 leaves films only; other values let picture works in as
    // well.
    const fits = ({ isArticle, hasFilm }: Work) => !isArticle && (hasFilm || call.query.number('have_video') !== 1)
    return rowPage(listedWorks(call, fits), call.query, (work) => workDetail(call, work))
  }),
  serve(api.health.article_attention_list, (call) => {
    const { world, user } = call
    const works = user ? listedWorks(call, ({ authorId }) => isFollowing(world, user.id, authorId)) : []
    // have_attention tells an empty page because nobody is followed from one where the followed
    // authors have nothing to show.
    return { ...page(call, works), have_attention: user && followedBy(world, user.id).length ? 1 : 0 }
  }),
  /** One work a page: the tab turns them over like cards. */
  serve(api.health.article_special_area, (call) => page(call, listedWorks(call, ({ id }) => highlights.includes(id)), 1)),
  serve(api.health.get_banner, () => banners),
  serve(api.health.article_search_list, (call) => {
    // A type other than these two leaves kind undefined, so neither sort is asked for.
    const kind = { article: true, works: false }[call.query.text('type')]
    return page(call, searchWorks(call, call.query.text('keyword'), kind), 20)
  }),
]
