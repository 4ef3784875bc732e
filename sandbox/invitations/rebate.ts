import { api } from '../api'
import { illustration } from '../pictures/scenes'
import { topicPoster } from '../pictures/topicPoster'
import { serve, type Call } from '../serve'
import { RUNNING } from './data'
import { inviteToken } from './inviting'

/** The campaign passes on the invitation of whoever shares it. */
function linkOf({ world, user }: Call) {
  const page = `pages/invite/invite?id=${RUNNING}`
  return user ? `${page}&invite_token=${inviteToken(world, user.id, RUNNING)}` : page
}

/** Its poster comes from the address of the goods' posters, under a type of its own. */
const POSTER = 9
export const wantsRebatePoster = ({ query, body }: Call) => [query, body].some((fields) => fields.number('type') === POSTER)

export const rebatePoster = (call: Call) =>
  topicPoster({
    title: '好友返利 一起省钱',
    desc: '新朋友注册领18元红包，您也有份',
    link: new URL(`/site/#/${linkOf(call)}`, call.request.url).href,
    invitation: '长按识别，领取红包',
    from: '霁禾健康 · 好友返利',
    subject: 'family',
    tone: 'coral',
  })

export const rebate = [
  serve(api.rebate.friend, (call) => ({
    background_url: illustration('family', 'amber', { width: 750, height: 1480, title: '好友返利 一起省钱' }),
    link: linkOf(call),
    name: '好友返利',
  })),
]
