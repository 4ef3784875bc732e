/*
 * Checks that the link the app was launched with is turned into a page path and followed a single
 * time.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { followLaunchLink } from '@/domain/home/launchLink'
import { jumpPage } from '@/domain/links/jumpPage'
import { clearStorage, setStorage } from '@/platform/storage'

vi.mock('@/domain/links/jumpPage', () => ({ jumpPage: vi.fn() }))
beforeEach(() => {
  vi.clearAllMocks()
  clearStorage()
})

// Just the first // is cut off, so the one in a//b survives. Without it, or without a path behind
// it, nothing opens.
test.each([
  ['jihe://pages/goods/goods?id=5&from=a//b', ['/pages/goods/goods?id=5&from=a//b']],
  ['jihe:pages/goods/goods', []],
  ['jihe://', []],
  ['jihe://?from=a//b', []],
])('the launch link %s opens at most one page, once', (link, opened) => {
  setStorage('PLUS_RUNTIME_ARGUMENTS', link)
  followLaunchLink()
  followLaunchLink()
  expect(vi.mocked(jumpPage).mock.calls.map(([url]) => url)).toEqual(opened)
})
