/*
 * Answers the calls of the live tab: its options, the paged list of rooms, the check whether a
 * room can be entered, and the login address for the companion site. The rooms come from one fixed
 * list. Both the button link and the default login address lead to the site's route
 * pages/hsyLive/app.
 */
import type { LiveRoom } from '../../contract/records/liveRoom'
import { api } from '../api'
import { rowPage } from '../rowPage'
import { guarded, refuse, serve } from '../serve'
import { rooms } from './rooms'

export const liveTab = [
  serve(api.douYin.live_is_open_option, () => [
    { name: '关注', is_option: 2 },
    { name: '直播', is_option: 2 },
    { name: '推荐', is_option: 1 },
  ]),
  serve(api.douYin.live_list, ({ query, request }) =>
    rowPage(rooms, query, ({ id, name, cover, watching, labels, host }): LiveRoom => ({
      id,
      live_broadcast_name: name,
      live_broadcast_pic: cover.address,
      width: cover.width,
      height: cover.height,
      live_broadcast_hot: watching,
      live_broadcast_label: labels,
      logo: host,
      button_link: new URL(`/site/#/pages/hsyLive/app?room_id=${id}`, request.url).href,
    })),
  ),
  guarded(api.douYin.live_is_display, ({ body }) => {
    const room = rooms.find(({ id }) => id === body.number('id')) ?? refuse('直播间不存在')
    // A closed room still has its place in the list, so it is turned away only here.
    if (room.isOver) refuse('直播已经结束了，下次早点来')
    return null
  }),
  /** Only the companion site learns who comes; any other would have a login for nothing. */
  guarded(api.default.get_login_url, ({ body, request, user }) => {
    const wanted = body.text('redirect_uri') || new URL('/site/#/pages/hsyLive/app', request.url).href
    const site = new URL('/site/', request.url)
    // new URL throws on text it cannot parse; asking canParse first turns that into a refusal with
    // a message.
    const address = URL.canParse(wanted) ? new URL(wanted) : refuse('直播间地址有误')
    // The site's path ends in a slash, so '/sitemap' does not pass for a page below '/site/'.
    if (address.origin !== site.origin || !address.pathname.startsWith(site.pathname)) refuse('该网址不支持登录')
    // The site's pages read their options from the hash. '#/pages/hsyLive/app?room_id=2' is
    // therefore continued with '&', and the same hash without options with '?'.
    const guest = new URLSearchParams({ nickname: user.nickname, from: 'app', back: site.href })
    return { login_url: `${address.href}${address.hash.includes('?') ? '&' : '?'}${guest}` }
  }),
]
