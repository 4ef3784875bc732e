/*
 * Tests uploading several pictures at once and a single one that fails. The test answers each
 * upload by hand and in its own order, to show that the callback follows the order of arrival and
 * not that of the list.
 */
import { expect, test, vi } from 'vitest'
import { manyUploadImage, UploadImage } from '@/domain/uploads/uploadImages'
import { uploadFile } from '@/platform/http/files'
import { notice } from '@/platform/notice'

vi.mock('@/platform/http/files', () => ({ uploadFile: vi.fn() }))
const upload = vi.mocked(uploadFile)
const reply = (url: string) => ({ status: 200, data: JSON.stringify({ code: 0, data: { url } }) })
/**
 * A timeout runs only after the promise callbacks that are already waiting, so each answer has
 * been handled by then.
 */
const flush = () => new Promise((resolve) => setTimeout(resolve))

test('reports pictures as they arrive and waits with its notice for the last one', async () => {
  const arrive: Record<string, (answer: ReturnType<typeof reply>) => void> = {}
  upload.mockImplementation(({ file }) => new Promise((resolve) => (arrive[file] = resolve)))
  const urls: string[] = []
  void manyUploadImage(['a', 'b', 'c'], '', ({ data }) => urls.push(data.url))
  arrive.b(reply('/b'))
  await flush()
  expect([urls, notice.value?.title]).toEqual([['/b'], '上传中...'])
  // 'c' is the last of the list, and its arrival clears the notice although 'a' is still under
  // way. 'a' is reported all the same when it comes.
  arrive.c(reply('/c'))
  await flush()
  expect([urls, notice.value]).toEqual([['/b', '/c'], undefined])
  arrive.a(reply('/a'))
  await flush()
  expect(urls).toEqual(['/b', '/c', '/a'])
})

// A rejected upload and a body that is not JSON both end in undefined, so callers test the result
// and need no catch.
test.each([
  ['a lost connection', () => Promise.reject(new Error('lost'))],
  ['a page instead of a record', async () => ({ status: 502, data: '<html>' })],
])('answers nothing after %s', async (_, answer) => {
  upload.mockImplementation(answer)
  expect(await UploadImage('a', '')).toBeUndefined()
})
