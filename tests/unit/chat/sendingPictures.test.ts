import { expect, test, vi } from 'vitest'
import { createPictureSending } from '@/domain/chat/sendingPictures'
import { PhoneFailure } from '@/platform/failure'
import { chooseImage } from '@/platform/media'
import { notice } from '@/platform/notice'

vi.mock('@/domain/permissions/permissionPromptFlow', async (original) => ({
  ...(await original<object>()),
  permissionPromptFlow: ({ operation }: { operation: () => unknown }) => ({ start: operation }),
}))
vi.mock('@/platform/media', () => ({ chooseImage: vi.fn(), shrinkImage: async ({ src }: { src: string }) => src }))
vi.mock('@/domain/uploads/uploadImages', () => ({
  manyUploadImage: async (paths: string[], _source: string, onReply: (reply: object, path: string) => void) =>
    paths.forEach((path) => onReply({ code: 0, data: { url: `on-server/${path}` } }, path)),
}))

test('pictures chosen while others are on their way follow them, and a message in doubt is repeated as it was', async () => {
  const sent: string[][] = []
  let answer = (_hasArrived: boolean) => {}
  // The sender reports success only by calling arrived; returning without it leaves the message in
  // doubt.
  const pictures = createPictureSending(async (urls, arrived) => {
    sent.push(urls)
    if (await new Promise<boolean>((resolve) => (answer = resolve))) arrived()
  })
  const choose = async (...paths: string[]) => {
    vi.mocked(chooseImage).mockResolvedValueOnce(paths)
    await pictures.album.start()
    await vi.waitFor(() => expect(pictures.isSending.value).toBe(true))
  }
  // Each send replaces answer, so the next one may be given only after sent has grown to the
  // expected count.
  const next = async (hasArrived: boolean, count: number) => {
    answer(hasArrived)
    await vi.waitFor(() => expect(sent).toHaveLength(count))
  }

  await choose('a')
  await vi.waitFor(() => expect(sent).toHaveLength(1))
  await choose('b')
  await next(true, 2)
  // The message with 'b' stays in doubt, so its picture keeps waiting while sending stops.
  answer(false)
  await vi.waitFor(() => expect(pictures.isSending.value).toBe(false))
  expect(pictures.waiting.value).toEqual(['b'])

  // Choosing 'c' first repeats 'b' by itself. Joining the two would make a different message from
  // the one that may have arrived.
  await choose('c')
  await vi.waitFor(() => expect(sent).toHaveLength(3))
  await next(true, 4)
  answer(true)
  await vi.waitFor(() => expect(pictures.waiting.value).toEqual([]))
  expect(sent).toEqual([['on-server/a'], ['on-server/b'], ['on-server/b'], ['on-server/c']])
})

test.each([
  ['camera', '相机'],
  ['album', '相册存储'],
] as const)('a refused %s says where to allow it', async (source, permission) => {
  // The refusal is recognised although its text is the phone's own, and the notice names the
  // permission of the source used.
  vi.mocked(chooseImage).mockRejectedValueOnce(new PhoneFailure('chooseImage:fail No Permission'))
  await createPictureSending(async () => {})[source].start()
  expect(notice.value?.title).toBe(`请在手机设置-隐私-权限管理中开启${permission}权限`)
})
