/*
 * Loads what the page's options name and offers it as a card until it is closed. Sending hands the
 * card to `send` with a callback that closes the offer once the message has arrived, so a refused
 * one stays on the screen.
 */
import { ChatKind, type TestCard } from '@contract/records/pharmacistChat'
import { computed, shallowReactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import type { PageOptions } from '@/platform/pages'
import type { Sending } from './sending'

/** What the user came with: goods or a self-test result, to be sent by one tap or put away. */
export function useOffers({ id, source }: PageOptions, { send }: Sending) {
  const goods = createLoader({ ask: () => getData(apiTable.default.goods, 'GET', { id }) })
  const test = createLoader({ ask: () => getData(apiTable.healthSelf.detail, 'GET') })
  const closed = shallowReactive({ goods: false, test: false })
  if (id) void goods.load()
  if (source === 'healthSelfTest') void test.load()

  const goodsDetail = computed(() => (closed.goods || !goods.record?.name ? undefined : goods.record))
  const healthTestInfo = computed((): TestCard | undefined => {
    if (closed.test || !test.record?.main_zz) return undefined
    const { main_zz, primary_zz, zz } = test.record
    // Two symptoms A and B become "A与B".
    return { main_symptom: main_zz, primary_symptom: primary_zz, symptom: zz.join('与') }
  })

  return {
    closed,
    goodsDetail,
    healthTestInfo,
    sendgoods() {
      // May be called only while `goodsDetail` has a value; otherwise taking it apart throws.
      const { id, cover_pic, name, price } = goodsDetail.value!
      const card = { id, cover_pic, name, price }
      // The server gets just the id in a list, such as [12], while the conversation shows the
      // whole card.
      void send(ChatKind.Goods, [id], [card], () => (closed.goods = true))
    },
    sendHealthTest() {
      const card = healthTestInfo.value!
      void send(ChatKind.SelfTest, [card], [card], () => (closed.test = true))
    },
  }
}
