/*
 * Answers two calls for passing a work on: one draws a poster with a code to scan, the other
 * counts a share. Both look the work up by article_id for the caller. The poster's link is JSON
 * with the work's id and topic type, not a web address.
 */
import { api } from '../api'
import { reportOnWork } from '../garden/deeds'
import { workDetail } from '../health/record'
import { workFor } from '../health/visibility'
import { topicPoster } from '../pictures/topicPoster'
import { serve } from '../serve'
import { coverData } from './coverData'

/** The ways by which a work gets to others, beside the text to copy. */
export const passingOn = [
  serve(api.default.worksQrcode, async (call) => {
    const { id, title, author_name, topic_type, cover_image } = workDetail(call, workFor(call, call.query.number('article_id')))
    return {
      url: topicPoster({
        title,
        desc: `@${author_name} 的作品`,
        link: JSON.stringify({ article_id: id, topic_type }),
        invitation: '扫一扫，马上看',
        from: '霁禾健康 · 短视频',
        picture: await coverData(call.world, cover_image),
      }),
    }
  }),
  serve(api.douYin.updateShareNum, (call) => {
    const work = workFor(call, call.query.number('article_id'))
    work.before.shares++
    // Guests raise the count above as well, but a share is reported only for a known user, as the
    // report needs a user id.
    if (call.user) reportOnWork(call.world, call.user.id, 'share', work)
    return null
  }),
]
