/*
 * Serves the topics and the works that belong to them. The lists of topics take their order from
 * hottestFirst, and a topic's works come from listedWorks, so they hold what the reader may see,
 * the newest first. Loading the module also registers the drawing for the foot of the topics page.
 */
import { api } from '../api'
import { tones } from '../pictures/colours'
import { drawPageFoot } from '../pictures/pageFoot'
import { drawing } from '../pictures/trimmings'
import { rowPage } from '../rowPage'
import { refuse, serve } from '../serve'
import { workRecord } from './record'
import { hottestFirst, topics } from './topics'
import { listedWorks } from './visibility'

const TALKED_ABOUT = 8

/** The app knows the address from its settings. */
drawing('topics-foot', 750, 150, (sketch) => drawPageFoot(sketch, tones.coral.main, 'tea').join(''))

export const topicPages = [
  serve(api.health.topic_talk, (call) => hottestFirst(call.world).slice(0, TALKED_ABOUT)),
  serve(api.health.topic_list, (call) => {
    // An empty keyword is part of every title, so without one the whole list is given.
    const keyword = call.query.text('keyword').toLowerCase()
    return rowPage(
      hottestFirst(call.world).filter(({ title }) => title.toLowerCase().includes(keyword)),
      call.query,
      (topic) => topic,
    )
  }),
  serve(api.health.get_topic_title, ({ world, query }) => ({
    data: { title: (topics(world).get(query.number('id')) ?? refuse('话题不存在')).title },
  })),
  serve(api.health.topic_detail, (call) => {
    const works = listedWorks(call, ({ topicId }) => topicId === call.query.number('id'))
    // The record's id is repeated as article_id.
    return rowPage(works, call.query, (work) => ({ ...workRecord(call, work), article_id: work.id }))
  }),
]
