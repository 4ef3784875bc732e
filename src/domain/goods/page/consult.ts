import type { ConsultEntry, GoodsRecord } from '@contract/records/goodsRecord'
import { chatIn, openCustomerService } from '@/domain/customerService/chat'
import { clickLogin } from '@/domain/session/loginGuard'
import { storedUser } from '@/domain/session/user'
import { buildLink, openLink, type PageOptions } from '@/platform/pages'
import { settings } from '@/settings'

/** Tells the staff who asks about what. The secret of a gift card is nobody's business there. */
function consultCardLink({ id }: GoodsRecord, { is_have_postage = '', back_stetus = '' }: PageOptions) {
  const user = storedUser()
  const userInfo = JSON.stringify(
    user && { id: user.id, nickname: user.nickname, avatar_url: user.avatar_url, binding: user.binding },
  )
  return settings.web_url + buildLink('pages/goods/goods', { id, userInfo, is_have_postage, back_stetus })
}

/** Asks whom the shop has named for questions about goods, else its pharmacists. */
export function toaskDoctor({ url }: Partial<ConsultEntry>, goods: GoodsRecord, options: PageOptions) {
  if (!clickLogin()) return
  if (url?.includes('qiyu')) {
    const { name: title, cover_pic: picture, subtitle: desc } = goods
    const productDetail = { title, picture, desc, url: consultCardLink(goods, options) }
    return void openCustomerService({ ...chatIn(url), productDetail })
  }
  void openLink(url || buildLink('/pages/askDoctor/askDoctor', { id: goods.id, mch_id: goods.mch?.id ?? 0 }))
}
