/*
 * Runs the saving of a work and the dragging of its pictures without a page or a real server. The
 * saver, the uploads and the test share one reactive draft, so what an upload writes into a
 * picture decides what a waiting publish does. The fake server is told its answer before the call
 * that needs it, and the bodies it received are then compared.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { dragTiles } from '@/components/works/dragTiles'
import { apiTable } from '@/domain/server/apiTable'
import { useWorkSaving } from '@/domain/works/publishing/useWorkSaving'
import { newDraft, type WorkDraft } from '@/domain/works/publishing/workDraft'
import { upload } from '@/domain/works/publishing/workFile'
import { modals } from '@/platform/modal'
import { notice } from '@/platform/notice'
import { setStorage } from '@/platform/storage'
import { fakeServer } from '../fakeServer'

vi.mock('@/platform/pages', async (original) => {
  const page = { route: 'pages/healthScience/publishArticle/picturePublish' }
  return { ...(await original<object>()), usePage: () => page, topPage: () => page, navigateBack: vi.fn() }
})

const { save_works, upload_file } = apiTable.health

/**
 * Title and content carry outer blanks to show that they are trimmed when sent. A filled `path`
 * marks a picture as uploaded.
 */
const work = (fields: Partial<WorkDraft> = {}): WorkDraft =>
  reactive({
    ...newDraft(),
    type: 'picture' as const,
    workTitle: ' 散步 ',
    workContent: '湖边\n',
    imgList: ['a', 'b'].map((path) => ({ url: `blob:${path}`, path })),
    ...fields,
  })

beforeEach(() => {
  modals.splice(0)
  notice.value = undefined
  setStorage('ACCESS_TOKEN', 'token')
})

test('sends a work that got lost under the same name, and says when its text was put into a draft of its own', async () => {
  const server = fakeServer()
  const { publish } = useWorkSaving(work({ formerKey: 'former' }), '7')
  server.lose(save_works)
  await publish()
  server.answer(save_works, { code: 0, data: { is_apart: 1 } })
  await publish()
  const [lost, again] = server.sent(save_works)
  expect(lost).toMatchObject({ title: '散步', content: '湖边', 'material[1]': 'b', cover_image: 'a', is_drafts: '2', former_key: 'former' })
  // Whole bodies are compared, so a second attempt that made itself a new key would fail here.
  expect([again, notice.value?.title]).toEqual([lost, '作品已在别处修改或删除，本次内容已另存为草稿'])
})

test('publishes once all pictures are there, unless another tap calls it off; a draft waits for none', async () => {
  const server = fakeServer()
  const draft = work()
  draft.imgList.push({ url: 'blob:c', path: '' })
  // Read back through the reactive list, since changes to the plain object pushed above would go
  // unnoticed by whoever watches the draft.
  const picture = draft.imgList[2]!
  const { state, publish, callOff, saveDraft } = useWorkSaving(draft)

  server.answer(upload_file, { code: 1, message: '图片无法读取，请换一张' })
  void upload(picture)
  await publish()
  expect([server.sent(save_works).length, picture.problem?.reason]).toEqual([0, '图片无法读取，请换一张'])

  server.answer(upload_file, { code: 0, data: [{ file_path: 'c' }] })
  let sending = upload(picture)
  const publishing = publish()
  expect(state.isWaiting).toBe(true)
  // Called off while the upload still runs: the picture then arrives, yet no work may be sent.
  callOff()
  await Promise.all([sending, publishing])
  expect(server.sent(save_works)).toEqual([])

  picture.path = ''
  draft.imgList.reverse()
  sending = upload(picture)
  // The list is now c, b, a with c still without a path, so the draft goes out as b, a with cover
  // b. The publish after it waits and sends c, b, a with cover c.
  await saveDraft()
  await Promise.all([sending, publish()])
  const [kept, published] = server.sent(save_works)
  expect(kept).toMatchObject({ is_drafts: '1', 'material[0]': 'b', 'material[1]': 'a', cover_image: 'b' })
  expect(published).toMatchObject({ is_drafts: '2', 'material[0]': 'c', 'material[2]': 'a', cover_image: 'c' })
})

test('publishes no film with the former cover when the new one is refused meanwhile', async () => {
  const server = fakeServer()
  const [film, firstFrame, ownCover] = ['a', 'b', ''].map((path) => ({ url: `blob:${path}`, path }))
  const draft = work({ type: 'video', film, firstFrame, ownCover })
  const { publish } = useWorkSaving(draft)
  server.answer(upload_file, { code: 1, message: '图片无法读取，请换一张' })
  // Dropping the refused cover leaves nothing pending and `firstFrame` usable as a cover, so a
  // publish that only looked at the draft after waiting would go through.
  const sending = upload(draft.ownCover!).then(() => (draft.ownCover = undefined))
  await Promise.all([sending, publish()])
  expect(server.sent(save_works)).toEqual([])
})

test.each([
  ['the last tile it was over, though it ended beside the grid', [[25, 5], [95, 5]], [[0, 2]]],
  ['nothing over its own place', [[25, 5], [5, 5]], []],
  ['nothing beside the pictures', [[35, 15]], []],
])('a lifted picture takes the place of %s', (_, moves, swaps) => {
  const swapped: number[][] = []
  // Four columns of side 10 hold five tiles, so x 25 is tile 2, x 95 lies beyond the columns, and
  // (35, 15) would be tile 7, which does not exist.
  const tiles = dragTiles({
    colNum: 4,
    side: () => 10,
    corner: () => ({ left: 0, top: 0 }),
    count: () => 5,
    onSwap: (...pair) => swapped.push(pair),
  })
  tiles.lift({ clientX: 5, clientY: 5 })
  for (const [clientX, clientY] of moves as [number, number][]) tiles.move({ clientX, clientY })
  tiles.drop()
  expect(swapped).toEqual(swaps)
})
