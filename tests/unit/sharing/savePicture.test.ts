/*
 * Runs savePicture through its two steps, the download and the saving to the album, with both
 * mocked. The result names how far the picture got: 'lost' before it was downloaded, 'loaded' when
 * only the album failed, 'saved' at the end. The notice is checked too, since a loading notice
 * must not stay after a failure.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { savePicture } from '@/domain/sharing/savePicture'
import { PhoneFailure } from '@/platform/failure'
import { downloadFile } from '@/platform/http/files'
import { saveImageToAlbum } from '@/platform/media'
import { notice } from '@/platform/notice'

vi.mock('@/platform/http/files', () => ({ downloadFile: vi.fn() }))
vi.mock('@/platform/media', () => ({ saveImageToAlbum: vi.fn() }))

const fail = (text: string) => Promise.reject(new PhoneFailure(text))

// Sets both steps back to success, because a row's prepare() overrides one of them and that would
// last into the next row.
beforeEach(() => {
  vi.mocked(downloadFile).mockResolvedValue({ status: 200, tempFilePath: 'blob:poster' })
  vi.mocked(saveImageToAlbum).mockResolvedValue(undefined)
})

// A 404 counts as lost although the download itself resolves. The empty address in the fourth row
// replaces the default, which applies only to undefined. Of the two album failures only the
// missing permission is explained to the user.
test.each([
  ['saved', '保存成功！', () => {}],
  ['lost', undefined, () => vi.mocked(downloadFile).mockResolvedValue({ status: 404, tempFilePath: 'blob:error' })],
  ['lost', undefined, () => vi.mocked(downloadFile).mockReturnValue(fail('request:fail the network is off'))],
  ['lost', undefined, () => {}, ''],
  ['loaded', undefined, () => vi.mocked(saveImageToAlbum).mockReturnValue(fail('saveImageToPhotosAlbum:fail disk full'))],
  [
    'loaded',
    '请在手机设置-隐私-权限管理中开启相册存储权限',
    () => vi.mocked(saveImageToAlbum).mockReturnValue(fail('saveImageToPhotosAlbum:fail No Permission')),
  ],
])('a picture that ends up %s leaves no loading notice but %s', async (reached, text, prepare, address = '/poster.png') => {
  prepare()
  expect(await savePicture(address)).toBe(reached)
  expect(notice.value?.title).toBe(text)
})
