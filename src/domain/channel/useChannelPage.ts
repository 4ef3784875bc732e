/*
 * Loads a channel, draws it through a page host and runs the purchase ticker while the page is
 * shown. Every onShow loads the channel again, so the last drawn content is remembered and an
 * unchanged page is not drawn anew. The landmark is looked up once, independently of the channel,
 * and goes into the header text unless storage holds a chosen place.
 */
import type { Channel } from '@contract/records/channel'
import { computed, ref } from 'vue'
import { contentOf } from '@/domain/decoratedPages/countdowns'
import { createPageHost } from '@/domain/decoratedPages/pageHost'
import { readPage, type ReceivedPage } from '@/domain/decoratedPages/receivedPage'
import { cartNum } from '@/domain/goods/cartCount'
import { createLoader } from '@/domain/loading/loader'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { findPosition } from '@/domain/places/headerPlace'
import { landmarkAt } from '@/domain/places/landmark'
import { apiTable } from '@/domain/server/apiTable'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { useShopSettings } from '@/domain/shop/shopSettings'
import { offerToPages, onHide, onShow, onUnload, usePage } from '@/platform/pages'
import { getStorage, setStorage } from '@/platform/storage'
import { isSet } from '@/utils/flags'
import { createPurchaseTicker } from './purchaseTicker'

/** What a channel may be made of. */
const blockTypes = new Set(
  'line banner search modal rubik nav notice video miaosha pintuan bargain time goods mch shop link topic coupon titleBlock marketing'.split(' '),
)

function readChannel(data: Channel | null): (ReceivedPage & { info: string }) | undefined {
  // Null data gives no page. What readPage needs besides the channel's own fields is filled in
  // here, with info as the title; standing after the spread, these values replace fields of the
  // same name.
  const page = data && readPage({ ...data, page_id: 0, template_base_info: { title: data.info, backgroundSet: 0, backgroundColor: '' }, page_view: [] })
  return page ? { ...page, info: data.info, template: page.template.filter(({ type }) => blockTypes.has(type)) } : undefined
}

/** A decorated page that a promotion's links lead to. */
export function useChannelPage() {
  const page = usePage()
  const { id: channel_id = '', key: channel_key } = page.options
  if (channel_key) setStorage('channel_key', channel_key)

  const host = createPageHost({ page_id: 0, isindex: false })
  const headerAddressStr = ref('正在获取位置...')
  const { ticker, start, stop } = createPurchaseTicker()
  /** Its pop-up greets those who open or refresh the page, not those who come back to it. */
  let mayGreet = true
  let drawn = ''

  const channel = createLoader({
    ask: () => getData_silent(apiTable.default.channel, 'GET', { id: channel_id, ...(channel_key && { key: channel_key }) }),
    read: ({ data }) => readChannel(data),
    onRecord(record) {
      const content = contentOf(record)
      // Has to compare before drawn is overwritten. Coming back to unchanged content skips the
      // drawing, while opening or refreshing draws in any case.
      if (content !== drawn || mayGreet) host.draw(record)
      drawn = content
      page.setTitle(record.info)
      if (mayGreet) host.showModal = isSet(host.settingsOf('modal')?.status)
      // Lowered only when a record has come, so after a failed first load the next successful one
      // still greets.
      mayGreet = false
    },
  })

  usePullToRefresh({
    load() {
      mayGreet = true
      return channel.load()
    },
    // A getter, so that the loader's present problem is read each time and not the one at set-up.
    get problem() {
      return channel.problem
    },
  })

  let landmark: string | undefined
  async function locate() {
    const position = await findPosition()
    // Without a position or a landmark this stays empty, the header keeps its text, and the setter
    // of place lets a street through.
    landmark = position && (await landmarkAt(position))
    if (landmark && !getStorage('chooseLocation')) headerAddressStr.value = landmark
  }
  /** The header finds a street by itself, which must not take a known landmark's place a moment later. */
  const place = computed({
    get: () => headerAddressStr.value,
    set(text) {
      // Once a landmark is known, other text is dropped, unless a chosen place is stored: then the
      // new text wins.
      if (!landmark || getStorage('chooseLocation')) headerAddressStr.value = text
    },
  })

  void useShopSettings()
  void locate()
  // Also runs when the user comes back, so channel and cart count are asked for again. start
  // clears the former interval first, so two never run side by side.
  onShow(() => {
    void channel.load()
    void unlessLost(cartNum())
    start()
  })
  onHide(stop)
  onUnload(stop)
  offerToPages({ headerAddressStr })

  return { host, channel, place, ticker }
}
