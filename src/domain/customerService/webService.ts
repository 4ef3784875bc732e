import type { Amount, BuyableGoods } from '@contract/records/goods'
import type { ShopSettings } from '@contract/records/shopSettings'
import { storedUser } from '@/domain/session/user'
import { getStore } from '@/domain/shop/shopSettings'
import { navigateTo } from '@/platform/pages'
import { getStorage } from '@/platform/storage'
import { waitVisibly } from '@/platform/waiting'
import { decoded } from '@/utils/decoded'
import { leaveServiceAddress } from './pendingAddress'

interface GoodsInQuestion extends BuyableGoods {
  subtitle?: string
  min_price?: Amount
  pic_list?: { pic_url: string }[]
}

export interface ServicePage {
  /** The goods that the question is about. */
  goods?: Partial<GoodsInQuestion>
  /** A merchant's own service link, percent-encoded. */
  customer_service?: string
}

/** Opens the customer service's web page: the brand's, or with "mch" the merchant's. */
export async function webService({ goods, customer_service }: ServicePage, kind?: 'mch') {
  const settings = await waitVisibly(getStore())
  const address = kind === 'mch' ? customer_service : settings?.store.option.web_service_url
  if (!settings || !address) return
  let link = withVisitor(decoded(address))
  if (goods?.id) link += `&product=${escapeText(JSON.stringify(goodsCard(goods, settings, kind)))}`
  leaveServiceAddress(link)
  await navigateTo('/pages/lumoraWebview/lumoraWebview?type=3')
}

/** Keeps names from ending the field they stand in; escapes that are already there stay. */
const escapeText = (text: string) => text.replace(/[&#+]|%(?![\da-f]{2})/gi, (sign) => encodeURIComponent(sign))

function withVisitor(link: string) {
  const user = storedUser()
  const visitor = { visiter_id: user?.id, visiter_name: user?.nickname, avatar: user?.avatar_url }
  return Object.entries(visitor).reduce(
    (filled, [field, value]) => filled.replace(`${field}=`, () => `${field}=${escapeText(String(value ?? ''))}`),
    link,
  )
}

function goodsCard(goods: Partial<GoodsInQuestion>, { store }: ShopSettings, kind?: 'mch') {
  const pageOn = (site: string) => site && encodeURIComponent(`${site}/#/pages/goods/goods?id=${goods.id}`)
  return {
    pid: goods.id,
    title: goods.name,
    img: goods.pic_list?.[0]?.pic_url ?? '',
    info: goods.subtitle,
    price: goods.min_price,
    url: pageOn(store.service_mobile),
    mobile_url: pageOn(store.service_mobile),
    pc_url: pageOn(store.service_pc),
    // A merchant's own service is somebody else's, and a login would let it in anywhere.
    access_token: kind === 'mch' ? '' : btoa(getStorage<string>('ACCESS_TOKEN')),
    mch_id: goods.mch?.id ?? 0,
  }
}
