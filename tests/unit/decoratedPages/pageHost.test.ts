/*
 * Checks what the blocks of one decorated page share through their host: taken coupons, the
 * playing film, the background and the countdowns. The tests work on the host alone, without
 * mounting a component: they draw a page, call the host as a block would, and read the answer from
 * it or from a host that shares its `whole`.
 */
import { expect, test, vi } from 'vitest'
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
  // `isTaken` is handed over without its host, so it must not depend on `this`. Coupon 601 counts
  // through `receiveCoupon`, 603 through its own `is_receive`, which is why only 603 is still
  // taken after the draw.
  expect(coupons.map(host.isTaken)).toEqual([true, false, true])
  expect(host.playing).toBe(5)

  host.draw(page)
  expect(coupons.map(host.isTaken)).toEqual([false, false, true])
  expect(host).toMatchObject({ playing: undefined, templateId: 31 })
})

test('a further page in a tab shares coupons and the playing film with the page around it', () => {
  const topic = createPageHost({ page_id: 4, isindex: false })
  const tab = createPageHost({ page_id: 41, isindex: false, whole: topic.whole })
  topic.receiveCoupon(601)
  topic.playSuccess(2)
  tab.draw(page)
  expect(tab.isTaken({ id: 601, is_receive: 0 })).toBe(true)
  // Position 2 exists on both pages, so the shared film has to be known by its page as well as by
  // its position.
  expect([topic.playing, tab.playing]).toEqual([2, undefined])
  tab.playSuccess(2)
  expect([topic.playing, tab.playing]).toEqual([undefined, 2])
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

test('countdowns that have run out ask for the page once together, and follow what the server says', async () => {
  const block = (end_time: number) => ({ type: 'time', position: 0, param: { end_time } })
  const served = (end_time: number) => ({ ...page, template: [block(end_time)], receivedAt: Date.now() }) as unknown as ReceivedPage
  const fetchAgain = vi.fn(async () => served(7200))
  const host = createPageHost({ page_id: 2, isindex: false, fetchAgain })
  host.draw(served(60))
  await Promise.all([host.followTimes(), host.followTimes()])
  expect(fetchAgain).toHaveBeenCalledOnce()
  expect(host.template).toEqual([block(7200)])
  host.receiveCoupon(601)
  // Drawing a page forgets its taken coupons, so 601 still being taken shows that this call drew
  // nothing anew.
  await host.followTimes()
  expect(host.isTaken({ id: 601, is_receive: 0 })).toBe(true)
})
