/*
 * Tells who a shop is: its profile, its certificates and its phone number. Routes here and in
 * neighbouring files go through shopAsked, which turns mch_id into an open shop or ends the
 * request. Certificates are the merchant's own pictures if the shop has any filed, and drawn ones
 * otherwise.
 */
import type { ShopCertificate, ShopProfile } from '../../contract/records/shopFront'
import { api } from '../api'
import { dayOf } from '../days'
import { certificate, certificateSize } from '../pictures/certificate'
import { refuse, serve, type Call } from '../serve'
import { keptFile } from '../uploads'
import { sizeOf } from '../uploads/readPicture'
import type { World } from '../world'
import type { Shop } from './data'
import { followedShops } from './followed'
import { findShop } from './shops'

export function shopAsked({ world, query }: Pick<Call, 'world' | 'query'>): Shop {
  const shop = findShop(world, query.number('mch_id')) ?? refuse('店铺不存在')
  // Callers can rely on getting a shop that is open.
  return shop.isClosed ? refuse('店铺已歇业，去看看别的店吧') : shop
}

export function shopProfile({ world, user }: Pick<Call, 'world' | 'user'>, shop: Shop): ShopProfile {
  const { id, logo, name, score, fictitious_follow, address, summary, openedAt } = shop
  // 0 for guests too, as there is no user whose set could be asked.
  const is_follow = user && followedShops(world, user.id).has(id) ? 1 : 0
  return { id, logo, name, score, fictitious_follow, is_follow, address, summary, addtime: dayOf(openedAt) }
}

/** An upload is as wide as a drawn one, and keeps its shape. */
async function filed(world: World, [name, img]: [string, string]): Promise<ShopCertificate> {
  const file = keptFile(world, img)
  // A file that isn't kept or can't be measured takes the standard size, so one bad picture
  // doesn't spoil the page.
  const { width, height } = (file && (await sizeOf(file).catch(() => undefined))) ?? certificateSize
  // An upload of 800 by 600 gets three quarters of the standard width as its height.
  return { name, img, width: certificateSize.width, height: Math.round((certificateSize.width * height) / width) }
}

function drawn({ id, name: holder, openedAt, tone }: Shop): ShopCertificate[] {
  const since = dayOf(openedAt)
  // Shop 1, opened on 2019-04-18, gets JH2019041800011 for the first certificate and a final 2 for
  // the second.
  return ['营业执照', '药品经营许可证'].map((name, i) => ({
    name,
    img: certificate({ name, holder, no: `JH${since.replaceAll('-', '')}${String(id).padStart(4, '0')}${i + 1}`, since, tone }),
    ...certificateSize,
  }))
}

export const introducing = [
  serve(api.shop.introduce, async (call) => {
    const shop = shopAsked(call)
    const certificates = shop.certificates && [...shop.certificates].map((one) => filed(call.world, one))
    // An empty map counts as filed and gives an empty list. Promise.all keeps the order of filing.
    return { list: shopProfile(call, shop), certificationData: certificates ? await Promise.all(certificates) : drawn(shop) }
  }),
  serve(api.shop.mch_mobile, (call) => ({ mobile: shopAsked(call).phone })),
]
