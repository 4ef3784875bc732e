/*
 * Checks what `useBlock` gives to a block inside a page, above all how `followLink` treats
 * different links. The modules that open pages and mini programs and the one that reports are
 * replaced by spies, while the list of pharmacists runs through the real host down to the fake
 * server. `blockTools` mounts a small page for each test and hands out the tools its block
 * received.
 */
import type { PharmacistCard } from '@contract/records/pharmacist'
import { beforeEach, expect, test, vi } from 'vitest'
import { createApp, defineComponent, h } from 'vue'
import { createPageHost } from '@/domain/decoratedPages/pageHost'
import { provideBlock, useBlock, type BlockLink } from '@/domain/decoratedPages/useBlock'
import { checkStartTime } from '@/domain/links/dispatcher'
import { launchMiniProgram } from '@/domain/links/miniPrograms'
import { publicPage } from '@/domain/tracking/statistics'
import { notice } from '@/platform/notice'
import { apiTable } from '@/domain/server/apiTable'
import { clearStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'

vi.mock('@/domain/links/dispatcher', () => ({ checkStartTime: vi.fn() }))
vi.mock('@/domain/links/miniPrograms', () => ({ launchMiniProgram: vi.fn() }))
vi.mock('@/domain/tracking/statistics', () => ({ publicPage: vi.fn() }))

// The spies belong to the whole module, so calls from one row would otherwise count in the next.
beforeEach(() => {
  vi.clearAllMocks()
  clearStorage()
})

/** The tools of a block that stands in a page. */
function blockTools() {
  const host = createPageHost({ page_id: 2, isindex: false })
  let tools: ReturnType<typeof useBlock>
  const View = defineComponent(() => {
    // Vue injects from the components above, not from the one that provides. Hence `useBlock` is
    // called in a child of `Section`, and mounting runs both setups before `tools` is returned.
    tools = useBlock()
    return () => null
  })
  const Section = defineComponent(() => {
    provideBlock({ host, block: { type: 'rubik', type_id: 7, param: {}, position: 3 } })
    return () => h(View)
  })
  createApp(Section).mount(document.createElement('div'))
  return tools!
}

const coupons = { url: '/pages/coupon/coupon', face_id: 9 }
const program = { ...coupons, page_name: '小程序', appId: 'wx1', path: 'home' }

test.each<[string, BlockLink, typeof checkStartTime | typeof launchMiniProgram, unknown[]]>([
  ['a page', coupons, checkStartTime, [coupons.url, coupons]],
  ['a mini program', program, launchMiniProgram, ['wx1', 'home']],
])('a link to %s is opened and reported', async (_, link, opener, values) => {
  blockTools().followLink(link, coupons.url, { title: '魔方组件' })
  // `followLink` is not awaited, so the opener may be called only some time later.
  await vi.waitFor(() => expect(opener).toHaveBeenCalled())
  for (const one of [checkStartTime, launchMiniProgram]) expect(one).toHaveBeenCalledTimes(one === opener ? 1 : 0)
  expect(opener).toHaveBeenCalledWith(...values)
  // `face_id` comes from the link, and `template_type` is the type of the block provided in
  // `blockTools`.
  expect(publicPage).toHaveBeenCalledExactlyOnceWith({
    title: '魔方组件',
    type: 4,
    jump_url: coupons.url,
    face_id: 9,
    template_type: 'rubik',
  })
})

test('a link to pharmacists shows them on the page, unreported', async () => {
  const chen = { id: 8, name: '陈药师' } as PharmacistCard
  const server = fakeServer()
  server.answer(apiTable.pharmacist.get_list, { code: 0, data: { data: [chen] } })
  const { host, followLink } = blockTools()
  followLink({ open_type: 'doctor_modal' }, '7,8', { title: '魔方组件' })
  await vi.waitFor(() => expect(host.pharmacists).toMatchObject({ showDoctor: true, doctorList: [chen] }))
  expect(server.sent(apiTable.pharmacist.get_list)).toMatchObject([{ ids: '7,8' }])
  expect(publicPage).not.toHaveBeenCalled()

  // The list is closed first. Only then does `showDoctor` being false show that a refused request
  // leaves it closed.
  host.pharmacists.closeDoctor()
  server.answer(apiTable.pharmacist.get_list, { code: 1, message: '药师不在线' })
  await host.pharmacists.setDoctorList('9')
  expect(notice.value).toMatchObject({ kind: 'toast', title: '药师不在线' })
  expect(host.pharmacists.showDoctor).toBe(false)
})
