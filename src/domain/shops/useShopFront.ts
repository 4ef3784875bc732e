/*
 * Loads a shop's record and draws the page decorated in it. Both the loader and the host's
 * `fetchAgain` ask through `askForShop`, so either way the follow mark is learned too. Blocks that
 * shops may not use are left out before the page is read.
 */
import type { PopupSettings } from '@contract/records/decoratedBlocks'
import type { TemplateBlock } from '@contract/records/decoratedPage'
import { watch } from 'vue'
import { createPageHost } from '@/domain/decoratedPages/pageHost'
import { readPage } from '@/domain/decoratedPages/receivedPage'
import { createLoader } from '@/domain/loading/loader'
import { usePageLoads } from '@/domain/loading/pageLoads'
import { apiTable } from '@/domain/server/apiTable'
import { unlessLost } from '@/domain/server/unlessLost'
import { askForShop } from './following'

/** What shops may decorate their page with. */
const kinds = new Set([
  ...['line', 'banner', 'search', 'modal', 'rubik', 'nav', 'notice', 'video'],
  ...['goods', 'mch', 'shop', 'link', 'topic', 'coupon', 'titleBlock', 'marketing'],
])

/**
 * Status '1', show '0' and one entry make it open; a missing `show` becomes NaN and keeps it
 * closed.
 */
const isOpen = ({ status, show, list }: Partial<PopupSettings>) => status === '1' && Number(show) === 0 && !!list?.length

export const isDrawnInShops = ({ type, param }: TemplateBlock) =>
  kinds.has(type) && (type !== 'modal' || isOpen((param ?? {}) as Partial<PopupSettings>))

/**
 * A template that is no array gives a page without blocks.
 */
const pageOf = (template: TemplateBlock[] | null | undefined) =>
  readPage({
    page_id: 0,
    template: (Array.isArray(template) ? template : []).filter((block) => block && isDrawnInShops(block)),
    time_all: {},
    template_base_info: { title: '', backgroundSet: 0, backgroundColor: '' },
    page_view: [],
  })!

/** A shop's record and the page that it has decorated. */
export function useShopFront(mch_id: string) {
  const ask = () => askForShop(apiTable.shop.shop_index, mch_id)
  const host = createPageHost({
    page_id: 0,
    isindex: true,
    hasPharmacists: false,
    // A lost or refused answer gives undefined, not an empty page.
    fetchAgain: async () => {
      const reply = await unlessLost(ask())
      return reply?.code === 0 ? pageOf(reply.data.template) : undefined
    },
  })
  let isFirst = true

  const front = createLoader({
    ask,
    read: ({ data }) => (data?.list ? data : undefined),
    onRecord({ template }) {
      host.draw(pageOf(template))
      // True for the first record only, so the reload after a login does not ask for the popup
      // again.
      host.showModal = isFirst
      isFirst = false
    },
  })
  void front.load()

  // Whoever has logged in from here sees what he follows and which coupons he has.
  const loads = usePageLoads()
  // Runs on a change of viewer, not at setup, and a change to nobody loads nothing.
  watch(
    () => loads.viewer,
    (user) => user && void front.load(),
  )

  return { host, front }
}
