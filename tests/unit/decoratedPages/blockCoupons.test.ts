/*
 * Mounts a real coupon block and checks that its button changes after the server has refused the
 * coupon. The block on screen starts out as not taken, while the template on the fake server
 * already has the coupon as taken.
 */
import type { CouponSettings } from '@contract/records/decoratedBlocks'
import { expect, test, vi } from 'vitest'
import { createApp, defineComponent, h } from 'vue'
import CouponBlock from '@/components/decorated/blocks/CouponBlock.vue'
import { createPageHost } from '@/domain/decoratedPages/pageHost'
import { provideBlock } from '@/domain/decoratedPages/useBlock'
import { apiTable } from '@/domain/server/apiTable'
import { setStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'

/**
 * The same block serves both sides; only is_receive differs, 0 on the page and 1 in the server's
 * template.
 */
const blockWith = (is_receive: number) => {
  const coupon_list = [{ id: 605, mch_id: 0, name: '满129减20', discount_type: 2, sub_price: 20, min_price: 129, is_receive }]
  return { type: 'coupon', type_id: 1, param: { coupon_list, style: 2, interval: 0 } as unknown as CouponSettings }
}

test('a coupon that the user has had before is shown as taken once the server refuses it', async () => {
  setStorage('ACCESS_TOKEN', 'T1')
  const server = fakeServer()
  server.answer(apiTable.coupon.receive, { code: 1, msg: '您已经领取过该优惠券' })
  server.answer(apiTable.default.index, { code: 0, data: { template: [blockWith(1)] } })

  const block = { ...blockWith(0), position: 0 }
  const root = document.createElement('div')
  // provideBlock has to run in the setup of a parent, since the coupon block gets its surroundings
  // from there.
  const Page = defineComponent(() => {
    provideBlock({ block, host: createPageHost({ page_id: 2, isindex: false }) })
    return () => h(CouponBlock, { param: block.param })
  })
  createApp(Page).mount(root)
  const button = root.querySelector('button')!
  expect(button.textContent).toBe('立即领取')
  button.click()
  // The click returns before the requests are answered, so the text is polled until it changes.
  await vi.waitFor(() => expect(button.textContent).toBe('已领取'))
})
