import { api } from '../api'
import type { Domain } from '../domain'
import { guarded, refuse, whole } from '../serve'

/** The mall is a site of its own, which takes the word of this server for who comes. */
export const mall: Domain = {
  routes: [
    /** Any link may name the place to land on; a login is given out for the mall only. */
    guarded(api.user.get_o2o_login_url, ({ body, request, user }) => {
      const home = new URL('/site/#/mall', request.url)
      const wanted = body.text('redirect_uri') || home.href
      const place = URL.canParse(wanted, home) ? new URL(wanted, home) : refuse('商城地址有误')
      const isInside = place.origin === home.origin && place.pathname === home.pathname && /^#\/mall($|[?/])/.test(place.hash)
      if (!isInside) refuse('该网址不支持登录')
      const guest = new URLSearchParams({ nickname: user.nickname, avatar: user.avatar_url })
      return whole({ code: 0, msg: '', data: null, url: `${place.href}${place.hash.includes('?') ? '&' : '?'}${guest}` })
    }),
  ],
}
