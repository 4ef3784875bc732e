import type { ShopCertificate, ShopProfile } from '../../contract/records/shopFront'
import { api } from '../api'
import { dayOf } from '../days'
import { certificate, certificateSize } from '../pictures/certificate'
import { refuse, serve, type Call } from '../serve'
import type { Shop } from './data'
import { followedShops } from './followed'
import { findShop } from './shops'

export function shopAsked({ world, query }: Pick<Call, 'world' | 'query'>): Shop {
  const shop = findShop(world, query.number('mch_id')) ?? refuse('店铺不存在')
  return shop.isClosed ? refuse('店铺已歇业，去看看别的店吧') : shop
}

export function shopProfile({ world, user }: Pick<Call, 'world' | 'user'>, shop: Shop): ShopProfile {
  const { id, logo, name, score, fictitious_follow, address, summary, openedAt } = shop
  const is_follow = user && followedShops(world, user.id).has(id) ? 1 : 0
  return { id, logo, name, score, fictitious_follow, is_follow, address, summary, addtime: dayOf(openedAt) }
}

function certificatesOf({ id, name: holder, openedAt, tone }: Shop): ShopCertificate[] {
  const since = dayOf(openedAt)
  return ['营业执照', '药品经营许可证'].map((name, i) => ({
    name,
    img: certificate({ name, holder, no: `JH${since.replaceAll('-', '')}${String(id).padStart(4, '0')}${i + 1}`, since, tone }),
    ...certificateSize,
  }))
}

export const introducing = [
  serve(api.shop.introduce, (call) => {
    const shop = shopAsked(call)
    return { list: shopProfile(call, shop), certificationData: certificatesOf(shop) }
  }),
  serve(api.shop.mch_mobile, (call) => ({ mobile: shopAsked(call).phone })),
]
