import type { Copyright } from '@contract/records/copyright'
import type { ShopSettings } from '@contract/records/shopSettings'
import { goChannel } from '@/domain/links/dispatcher'
import { makePhoneCall } from '@/platform/dialler'
import { buildLink, navigateTo } from '@/platform/pages'
import { isSet } from '@/utils/flags'

/** The server's own line, or the one in the shop's settings when that shows nothing. */
export function copyrightLine(own?: Copyright, shop?: ShopSettings): Copyright | undefined {
  if (own?.icon || own?.text) return own
  if (!shop?.copyright && !shop?.copyright_pic_url) return undefined
  return {
    text: shop.copyright,
    icon: shop.copyright_pic_url,
    url: shop.copyright_url,
    open_type: 'navigate',
    is_phone: shop.copyright_url ? 0 : 1,
    phone: shop.store.contact_tel,
  }
}

export async function openCopyright({ is_phone, phone, url, open_type }: Copyright) {
  if (isSet(is_phone)) {
    // A phone line without a number does nothing.
    if (phone) await makePhoneCall(phone)
  } else if (/^https?:/.test(url)) {
    await navigateTo(buildLink('/pages/lumoraWebview/lumoraWebview', { url }))
  } else if (url) {
    await goChannel({ url, open_type })
  }
}
