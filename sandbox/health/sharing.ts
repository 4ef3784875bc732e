import { api } from '../api'
import { refuse, serve } from '../serve'
import { workDetail } from './record'
import { workFor } from './visibility'

/** What a user copies to share a work, and what such a text leads to. */
export const sharing = [
  serve(api.default.worksShortUrl, (call) => {
    const { id, title, author_name } = workDetail(call, workFor(call, call.query.number('article_id')))
    const link = new URL(`/w/${id}`, call.request.url).href
    return { content: `@${author_name} 的作品《${title}》很值得一看，复制这段话打开霁禾健康：${link}` }
  }),
  serve(api.default.checkShortUrl, (call) => {
    const id = /\/w\/(\d+)/.exec(call.body.text('content'))?.[1] ?? refuse('没有找到分享的作品')
    const { topic_type } = workDetail(call, workFor(call, Number(id)))
    return { id: Number(id), topic_type }
  }),
]
