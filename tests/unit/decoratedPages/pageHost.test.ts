import { expect, test } from 'vitest'
import { createPageHost } from '@/domain/decoratedPages/pageHost'
import type { ReceivedPage } from '@/domain/decoratedPages/receivedPage'

const page = { page_id: 31, template: [], time_all: {}, template_base_info: {}, page_view: '[]' } as unknown as ReceivedPage

test('what happens in one block counts for all, until the page comes anew', () => {
  const host = createPageHost({ page_id: 2, isindex: false })
  host.receiveCoupon(601)
  host.playSuccess(3)
  host.playSuccess(5)
  const coupons = [
    { id: 601, is_receive: 0 },
    { id: 602, is_receive: 0 },
    { id: 603, is_receive: 1 },
  ]
  expect(coupons.map(host.isTaken)).toEqual([true, false, true])
  expect(host.playing).toBe(5)

  host.draw(page)
  expect(coupons.map(host.isTaken)).toEqual([false, false, true])
  expect(host).toMatchObject({ playing: undefined, templateId: 31 })
})

test.each([
  [{ backgroundSet: 2, backgroundColor: '#f4f7f6' }, '#f4f7f6'],
  [{ backgroundSet: 2, backgroundColor: '' }, 'var(--base-background)'],
  [{ backgroundSet: 1, backgroundColor: '#f4f7f6' }, undefined],
])('a page with %o has the background %s', (base, background) => {
  const host = createPageHost({ page_id: 2, isindex: false })
  host.draw({ ...page, template_base_info: { title: '', ...base } })
  expect(host.background).toBe(background)
})
