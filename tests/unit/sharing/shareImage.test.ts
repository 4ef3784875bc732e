/*
 * Checks how shareIosImg makes a thumbnail: it downloads the picture and compresses the temporary
 * file to a width of 100px. A GIF keeps its address and is not downloaded, and a picture that
 * cannot be compressed gives undefined instead of an error.
 */
import { expect, test, vi } from 'vitest'
import { shareIosImg } from '@/domain/sharing/shareImage'
import { downloadFile } from '@/platform/http/files'

vi.mock('@/platform/http/files', () => ({ downloadFile: vi.fn(async (url: string) => ({ status: 200, tempFilePath: `temp:${url}` })) }))
vi.mock('@/platform/media', () => ({
  compressImage: async ({ src, width }: { src: string; width: number }) => {
    if (src.includes('broken')) throw new Error('no picture')
    return `${src} at ${width}px`
  },
}))

test.each([
  ['https://a/goods.png', 'temp:https://a/goods.png at 100px', 1],
  ['https://a/goods.gif', 'https://a/goods.gif', 0],
  ['https://a/broken.png', undefined, 1],
])('%s is shared as %s', async (address, thumbnail, downloads) => {
  vi.mocked(downloadFile).mockClear()
  expect(await shareIosImg(address)).toBe(thumbnail)
  expect(downloadFile).toHaveBeenCalledTimes(downloads)
})
