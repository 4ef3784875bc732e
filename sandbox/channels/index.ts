import { api } from '../api'
import type { Domain } from '../domain'
import { refuse, serve, whole } from '../serve'
import { hangCampaign } from './campaign'
import { channelPage } from './pages'
import { latestPurchase } from './purchases'

hangCampaign()

export const channels: Domain = {
  routes: [
    serve(api.default.channel, (call) => channelPage(call, call.query.number('id')) ?? refuse('这个频道已经下线，去首页看看别的吧')),
    serve(api.default.buy_data, (call) => whole({ code: 0, msg: '', ...latestPurchase(call) })),
  ],
}
