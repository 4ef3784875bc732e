/*
 * Checks the two halves of scanning: what happens to the text of a code, and how the scanner is
 * asked for that text. Opening a link and the scanner itself are replaced by doubles, and the
 * server is a fake, so the results show up in a shared list of opened links, in the platform's
 * modals and in its notice. These are emptied before each test, because the first group counts
 * what has gathered in them.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { openScanned } from '@/domain/scan/openScanned'
import { scanCode } from '@/domain/scan/scanCode'
import { apiTable } from '@/domain/server/apiTable'
import { modals } from '@/platform/modal'
import { notice } from '@/platform/notice'
import { mpaasScan } from '@/platform/scanner'
import { setStorage } from '@/platform/storage'
import { pageRegistry } from '@/registry'
import { fakeServer } from '../fakeServer'

/**
 * Mock factories run before the ordinary statements of the module, so the list they write to has
 * to be created by vi.hoisted.
 */
const opened = vi.hoisted(() => [] as string[])
vi.mock('@/domain/links/dispatcher', () => ({ checkStartTime: async (link: string) => void opened.push(link) }))
vi.mock('@/platform/pages', async (original) => ({
  ...(await original<object>()),
  // Registry paths have no leading slash and no query: '/pages/goods/goods?id=5' is cut at the
  // question mark and compared with '/' plus the path.
  isPage: async (link: string) => pageRegistry.some(({ path }) => `/${path}` === link.split('?')[0]),
}))
vi.mock('@/platform/scanner', () => ({ mpaasScan: vi.fn() }))

beforeEach(() => {
  opened.length = modals.length = 0
  notice.value = undefined
})

const work = '{"article_id":2,"topic_type":3}'
// A link in the part after '#' is followed and a second '#top' is dropped, while the same path
// without '#' counts as plain text, as does a path that is not in the registry.
test.each<[string, 'work' | 'text' | string]>([
  [work, 'work'],
  ['{"article":2}', 'text'],
  ['https://site/#/pages/article-detail/article-detail?id=3', '/pages/article-detail/article-detail?id=3'],
  ['/pages/goods/goods?id=5', '/pages/goods/goods?id=5'],
  ['https://site/#/pages/goods/goods?id=5#top', '/pages/goods/goods?id=5'],
  ['https://site/#/promotion/pt/goods/goods?id=5', '/promotion/pt/goods/goods?id=5'],
  ['https://site/pages/goods/goods?id=5', 'text'],
  ['/pages/elsewhere/index', 'text'],
  ['12345', 'text'],
])('the code %s leads to: %s', async (text, expected) => {
  const showWork = vi.fn()
  void openScanned(text, showWork)
  // The three possible outcomes are added up, so the wait ends with exactly one of them; a link
  // opened together with a modal would give 2 and fail.
  await vi.waitFor(() => expect(opened.length + modals.length + showWork.mock.calls.length).toBe(1))
  const found = showWork.mock.calls.length ? 'work' : (opened[0] ?? 'text')
  expect(found).toBe(expected)
  if (expected === 'text') expect(modals[0]!.content).toBe(text)
})

// The album is hidden only if both conditions hold: the brand is 'huawei' and the switch is 1.
test.each([
  ['huawei', 1, true],
  ['huawei', 0, false],
  ['Qingyu', 1, false],
])('on a phone of %s with the switch at %i the album is hidden: %s', async (brand, data, hideAlbum) => {
  fakeServer().answer(apiTable.HuaWeiPermission.permissionSwitch, { code: 0, data })
  setStorage('brand', brand)
  vi.mocked(mpaasScan).mockResolvedValue({ resp_code: '1000', resp_result: 'A', resp_message: '' })
  expect(await scanCode()).toBe('A')
  expect(mpaasScan).toHaveBeenLastCalledWith({ scanType: ['qrCode', 'barCode'], hideAlbum })
})

test('a picture without a code is told, and nothing is scanned while the server refuses', async () => {
  const server = fakeServer()
  // The reset also forgets the calls of the earlier tests, without which the count at the end
  // could not be 1.
  vi.mocked(mpaasScan).mockReset().mockResolvedValue({ resp_code: 1002, resp_result: '', resp_message: 'url is null' })
  expect(await scanCode()).toBeUndefined()
  expect(notice.value?.title).toBe('识别失败')
  server.answer(apiTable.HuaWeiPermission.permissionSwitch, { code: 1 })
  await scanCode()
  // The first scan made the one call; the second was stopped by code 1 before it reached the
  // scanner.
  expect(mpaasScan).toHaveBeenCalledTimes(1)
})
