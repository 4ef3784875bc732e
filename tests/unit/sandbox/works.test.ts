/*
 * Exercises the works of the health community: who may open them, how feeds, follows, comments and
 * messages agree, and how works are uploaded, saved, published and withdrawn. Files go in first
 * through `upload`, and the paths it returns are then named in `save_works`. Further readers come
 * from `me.as`, so that one user's action can be seen through another's eyes in the same sandbox.
 * Many checks ask several endpoints the same question, because pages draw the same fact from
 * different answers.
 */
import { workUploadFields as fields } from '@contract/wire/workUpload'
import { api } from '@sandbox/api'
import { createCanvas } from '@napi-rs/canvas'
import { expect, test } from 'vitest'
import { shopper } from './shopper'

const { health } = api
type Shopper = ReturnType<typeof shopper>

/** 苏苏 and 林小满 follow each other; 李医生 is followed by 林小满 alone. */
const [LIN, SUSU, LI] = [1001, 2001, 2012]
/**
 * All five belong to user 1001. The first test below shows who can open each, and all but the last
 * also appear in the author's own list.
 */
const [FOR_FRIENDS, FOR_HERSELF, REFUSED, TAKEN_DOWN, DRAFT] = [39, 43, 28, 29, 38]

/**
 * One flat colour and a chosen size make the picture recognisable later, by its measured width and
 * height or by its average colour.
 */
function picture(width: number, height: number, colour = '#3366cc') {
  const canvas = createCanvas(width, height)
  const context = canvas.getContext('2d')
  context.fillStyle = colour
  context.fillRect(0, 0, width, height)
  return new File([new Uint8Array(canvas.toBuffer('image/jpeg'))], 'a.jpg', { type: 'image/jpeg' })
}

/**
 * Sends a multipart form straight to `sandbox.fetch`, because files cannot travel as plain
 * parameters. The key of each entry becomes the field name, which tells a film from its first
 * frame. The answer is returned even when the upload is refused, so tests can check its code.
 */
async function upload({ sandbox, token }: Shopper, files: Record<string, File>, isFilm = false) {
  const body = new FormData()
  for (const [name, file] of Object.entries(files)) body.append(name, file)
  body.append(fields.isFilm, isFilm ? '1' : '0')
  const reply = await sandbox.fetch(new Request(`http://shop${health.upload_file}?access_token=${token}`, { method: 'POST', body }))
  return reply.json()
}

const uploadPicture = async (who: Shopper, width = 800, height = 600): Promise<string> =>
  (await upload(who, { [fields.file]: picture(width, height) })).data[0].file_path

/**
 * The square is read as `who`, so fields such as `is_like` speak for that reader.
 */
const newest = async (who: Shopper) => (await who.get(health.article_square_list)).data.data[0]!

// Reader 0 stands for nobody signed in. The stranger is followed by the author but does not follow
// back, so he sees no more than the visitor does.
test.each([
  ['a visitor', 0, []],
  ['a stranger', LI, []],
  ['a mutual follower', SUSU, [FOR_FRIENDS]],
  ['the author', LIN, [FOR_FRIENDS, FOR_HERSELF, REFUSED, TAKEN_DOWN, DRAFT]],
])('%s opens no more works than the author allows', async (_who, reader, open) => {
  const { get } = shopper(reader)
  const codes = await Promise.all(
    [FOR_FRIENDS, FOR_HERSELF, REFUSED, TAKEN_DOWN, DRAFT].map(async (id) => {
      // Three ways to reach a work are asked in turn, and the set of their codes must have one
      // member. Otherwise a work could be closed in its detail while its comments stay open.
      const answers = [
        await get(health.article_detail, { id }),
        await get(api.default.check_article, { article_id: id }),
        await get(health.comment_list, { article_id: id }),
      ]
      expect(new Set(answers.map(({ code }) => code)).size).toBe(1)
      return answers[0]!.code === 0 ? [id] : []
    }),
  )
  // `Promise.all` keeps the order of the ids, so the opened ones can be compared with the table as
  // they stand.
  expect(codes.flat()).toEqual(open)
  const listed = (await get(health.user_article_list, { user_id: LIN, type: 3, pageSize: 50 })).data.data.map(({ id }) => id)
  // The cut at 27 leaves the works named above, the lowest being 28. A draft opens for its author
  // but is not listed, so it is taken out of the expectation. Both sides are sorted by the same
  // rule, which makes the order of the list irrelevant.
  expect(listed.filter((id) => id > 27).sort()).toEqual(open.filter((id) => id !== DRAFT).sort())
})

test('every work stands once on the pages of a feed, and the last page says so', async () => {
  const { get } = shopper()
  const { last_page, total } = (await get(health.nav_article, { nav_id: 1 })).data
  // Asks for one page beyond the last: with a `last_page` of 3, pages 1 to 4 are fetched. The
  // extra one must come back empty.
  const pages = await Promise.all(
    Array.from({ length: last_page + 1 }, (_, i) => get(health.nav_article, { nav_id: 1, current: i + 1 })),
  )
  const ids = pages.flatMap(({ data }) => data.data.map(({ id }) => id))
  expect(ids).toHaveLength(total)
  // As many ids as the total rules out gaps, and as many different ids rules out repeats.
  expect(new Set(ids).size).toBe(total)
  expect(pages.at(-1)!.data.data).toEqual([])
})

test('a follow flips, and every list tells the same relation', async () => {
  const me = shopper(LIN)
  const author = 2012
  // Gathers the relation from the feed rows of this author, from a work's detail and from a direct
  // question. A set with a single member means that all of them agree.
  const told = async () => {
    const works = (await me.get(health.nav_article, { nav_id: 3 })).data.data
    const detail = (await me.get(health.article_detail, { id: 2 })).data.data
    const asked = (await me.post(health.get_user_attention_type, { attention_user_id: author })).data
    return new Set([...works.filter(({ author_id }) => author_id === author), detail, asked].map(({ type }) => type))
  }
  // The numbers follow from the steps: 2 while only the reader follows, 4 when neither does, 3
  // when only the author follows, and 1 when both do. The same call follows and unfollows, so each
  // one depends on the state before it.
  expect(await told()).toEqual(new Set([2]))
  expect((await me.post(health.set_attention, { attention_user_id: author })).type).toBe(4)
  expect(await told()).toEqual(new Set([4]))
  await me.as(author).post(health.set_attention, { attention_user_id: LIN })
  expect(await told()).toEqual(new Set([3]))
  expect((await me.post(health.set_attention, { attention_user_id: author })).type).toBe(1)
  // Following oneself is refused.
  expect((await me.post(health.set_attention, { attention_user_id: LIN })).code).not.toBe(0)
})

test('a hidden list goes to its owner only', async () => {
  const me = shopper(LIN)
  const liked = async (reader: Shopper) =>
    (await reader.get(health.user_article_ref_list, { user_id: LIN, type: 1 })).data.data.length
  expect([await liked(me), await liked(me.as(SUSU))]).toEqual([5, 0])
  // Value 2 opens the list: the other reader goes from 0 entries to the same 5 that the owner
  // sees.
  await me.post(health.edit_user_info, { field: 'is_hide_health_give', value: 2 })
  expect(await liked(me.as(SUSU))).toBe(5)
})

test('a picture work goes from draft to public and back, with its comments and likes', async () => {
  const me = shopper(LIN)
  const form = { title: '<b>周末</b>', content: '第一行\n第二行 & 更多', have_video: 0, privacy: '', topic_id: 3, goods_id: '' }
  expect((await me.post(health.save_works, { ...form, is_drafts: 2 })).message).toBe('素材不能为空')
  // The heights differ, 600 and 900, so the height of the cover later tells which picture is in
  // front.
  const paths = [await uploadPicture(me), await uploadPicture(me, 300, 900)]
  const material = { 'material[0]': paths[0], 'material[1]': paths[1], cover_image: paths[0] }
  // The material is complete this time, so the refusal can only be owed to the title.
  expect((await me.post(health.save_works, { ...form, ...material, title: '根治失眠', is_drafts: 2 })).message).toBe('输入内容中含有敏感词')

  await me.post(health.save_works, { ...form, ...material, is_drafts: 1 })
  // Another user's id is passed on purpose, and the caller still receives his own draft.
  const draft = (await me.post(health.drafts_list, { user_id: SUSU })).data.data[0]!
  // Markup in a title is kept as it was typed, neither stripped nor escaped.
  expect(draft).toMatchObject({ title: '<b>周末</b>', cover_image_width: 800, cover_image_height: 600 })
  expect((await newest(me)).id).not.toBe(draft.id)
  const { data } = await me.get(health.works_info, { id: draft.id })
  expect(data.material_url.map(({ path }) => path)).toEqual(paths)

  const swapped = { 'material[0]': paths[1], 'material[1]': paths[0], cover_image: paths[1] }
  // Passing the id publishes the draft itself, which keeps its id. The swapped pictures show that
  // the new order of the material and the new cover were stored.
  await me.post(health.save_works, { ...form, ...swapped, is_drafts: 2, id: draft.id })
  const other = me.as(SUSU)
  expect(await newest(other)).toMatchObject({ id: draft.id, cover_image_height: 900, content: form.content, topic_title: '睡个好觉' })
  await other.get(health.article_like_switch, { article_id: draft.id })
  await other.post(health.comment, { article_id: draft.id, content: '好看' })

  // Saving as a draft withdraws the public work, and the other user can no longer open it.
  await me.post(health.save_works, { ...form, ...material, is_drafts: 1, id: draft.id })
  expect((await other.get(health.article_detail, { id: draft.id })).code).not.toBe(0)
  await me.post(health.save_works, { ...form, ...material, is_drafts: 2, id: draft.id })
  // The like and the comment given before the withdrawal are still there after the second
  // publication.
  expect(await newest(other)).toMatchObject({ id: draft.id, give_num: 1, is_like: 1, comment_num: 1 })
})

test('an older text replaces no newer one, nor brings a deleted work back, but becomes one draft', async () => {
  const me = shopper(LIN)
  const form = { have_video: 0, 'material[0]': await uploadPicture(me), is_drafts: 2 }
  // The key doubles as the title, so each text can be recognised in the lists. Later `fields`
  // override the form, which lets a case save as a draft; inside this function the name means the
  // parameter and not the import.
  const save = async (edit_key: string, fields: object) =>
    (await me.post(health.save_works, { ...form, title: edit_key, content: '慢慢走', edit_key, ...fields })).data.is_apart
  // Keys are one character long, so this filter leaves only the works saved in this test.
  const titles = ({ data }: { data: { data: { title: string }[] } }) => data.data.map(({ title }) => title).filter((title) => title.length === 1)
  const mine = async () => ({
    drafts: titles(await me.post(health.drafts_list)).sort(),
    published: titles(await me.get(health.user_article_list, { user_id: LIN, type: 3 })),
  })

  // Saving the same text again under its key is a harmless repeat and sets nothing apart.
  expect([await save('一', {}), await save('一', {})]).toEqual([0, 0])
  const { id } = await newest(me)
  const { edit_key: former_key } = (await me.get(health.works_info, { id })).data
  expect(await save('二', { id, former_key })).toBe(0)
  // Text '三' was built on `former_key`, but the work has moved on to '二' since. It is set apart as
  // a draft, and repeating it, even as a draft, makes no second one.
  expect([await save('三', { id, former_key }), await save('三', { id, former_key, is_drafts: 1 })]).toEqual([1, 1])
  // A late repeat of the first save has no id, yet it neither replaces '二' nor publishes a new
  // work.
  expect(await save('一', {})).toBe(1)
  // Sorting goes by character code, which puts '三' before '二'.
  expect(await mine()).toEqual({ drafts: ['一', '三'], published: ['二'] })

  await me.post(health.del_works, { id })
  // The work is deleted now, so its own latest text is set apart too: one draft for two attempts,
  // and nothing is published again.
  expect([await save('二', { id, former_key }), await save('二', { id, former_key })]).toEqual([1, 1])
  expect(await mine()).toEqual({ drafts: ['一', '三', '二'], published: [] })
})

test('what was made private or published on one phone is neither made public nor deleted by an older view on another', async () => {
  const me = shopper(LIN)
  const form = { have_video: 0, 'material[0]': await uploadPicture(me), title: '湖边', content: '慢慢走', privacy: 0 }
  await me.post(health.save_works, { ...form, is_drafts: 1, edit_key: '一' })
  const draft = async () => (await me.post(health.drafts_list)).data.data[0]!
  const { id } = await draft()
  await me.post(health.save_works, { ...form, is_drafts: 2, id, edit_key: '二', former_key: '一' })
  // Both requests still take the work for a draft, as an older view would. They are refused, so
  // publishing elsewhere protects the work from being deleted as a draft.
  for (const reply of [await me.post(health.del_works, { id, is_drafts: 1 }), await me.get(health.works_info, { id, is_drafts: 1 })]) {
    expect(reply).toMatchObject({ code: 1, message: '作品已发布' })
  }

  await me.post(health.edit_works_privacy, { id, privacy: 2 })
  const late = await me.post(health.save_works, { ...form, is_drafts: 2, id, edit_key: '三', former_key: '二' })
  // The key '二' is still that of the last saved text; the change of privacy in between is what
  // makes this save outdated.
  expect(late.data.is_apart).toBe(1)
  const privacyOf = async (work: number) => (await me.get(health.works_info, { id: work })).data.privacy
  // The form asked for privacy 0, but the draft set apart takes over the 2 of the work, so
  // publishing it later does not begin from the wider setting.
  expect([await privacyOf(id), await privacyOf((await draft()).id)]).toEqual([2, 2])
})

test('nobody changes what another has written', async () => {
  const { post, get } = shopper(SUSU)
  const replies = [
    await get(health.works_info, { id: 25 }),
    await post(health.save_works, { id: 25, title: '改', content: '改', is_drafts: 1 }),
    await post(health.edit_works_privacy, { id: 25, privacy: 2 }),
    await post(health.del_works, { id: 25 }),
  ]
  expect(replies.map(({ code }) => code)).toEqual([1, 1, 1, 1])
  // The refusals alone would not show that nothing was stored, so the title is read again.
  expect((await get(health.article_detail, { id: 25 })).data.data.title).toContain('一人食')
})

test('a film brings its first frame, and only films are taken for films', async () => {
  const me = shopper(LIN)
  // The header has 12 bytes, and 1988 more make 2000, the total that the range answer reports
  // below.
  const film = new File(['\0\0\0 ftypisom', new Uint8Array(1988)], 'a.mp4', { type: 'video/mp4' })
  const frame = picture(540, 960)
  const [{ file_path, video_first_path }] = (await upload(me, { [fields.file]: film, [fields.firstFrame]: frame }, true)).data
  const form = { title: '散步', content: '湖边', have_video: 1, 'material[0]': file_path, cover_image: video_first_path, is_drafts: 2 }
  await me.post(health.save_works, form)
  const work = await newest(me)
  // The measures are those of the uploaded frame, since the film's own bytes hold no picture.
  expect(work).toMatchObject({ have_video: 1, cover_image_width: 540, cover_image_height: 960 })
  const part = await me.sandbox.fetch(new Request(`http://shop/${file_path}`, { headers: { range: 'bytes=500-599' } }))
  // Both ends of a byte range are included, so 500 to 599 are 100 bytes.
  expect([part.status, part.headers.get('content-range'), (await part.arrayBuffer()).byteLength]).toEqual([206, 'bytes 500-599/2000', 100])

  expect(await upload(me, { [fields.file]: new File(['x'], 'a.avi', { type: 'video/x-msvideo' }) }, true)).toMatchObject({ code: 1 })
  // User 0 on the same sandbox is answered with -1, unlike the 1 given for a wrong file type.
  expect((await upload(shopper(0, me.sandbox), { [fields.file]: film }, true)).code).toBe(-1)
  // The material is the film's path, so claiming a picture work with it fails.
  expect((await me.post(health.save_works, { ...form, have_video: 0 })).code).toBe(1)
})

test('a thread counts its replies and goes with them', async () => {
  const me = shopper(LIN)
  const article_id = 9
  const count = async () => (await me.get(health.article_detail, { id: article_id })).data.data.comment_num
  expect(await count()).toBe(0)
  expect((await me.post(health.comment, { article_id, content: '  ' })).code).toBe(1)
  expect((await me.post(health.comment, { article_id, content: '加微信领茶' })).message).toBe('评论中含有敏感词')
  const { data: comment } = await me.post(health.comment, { article_id, content: '<i>好茶</i>' })
  expect(comment).toMatchObject({ content: '<i>好茶</i>', user_id: LIN, reply_count: 0, like_status: 2 })

  const other = me.as(SUSU)
  const replies: { id: number }[] = []
  for (let i = 1; i <= 6; i++) {
    // The first reply answers the comment and the other five answer that first reply. All six
    // still count as replies in the one thread.
    replies.push((await other.post(health.comment_reply, { reply_comment_id: replies[0]?.id ?? comment.id, content: `第${i}句` })).data)
  }
  // One comment and six replies make seven, while the comment list has a single entry.
  expect(await count()).toBe(7)
  expect((await me.get(health.comment_list, { article_id })).data).toMatchObject({ total: 1, data: [{ reply_count: 6 }] })
  const page = await me.get(health.comment_reply_list, { comment_id: comment.id, current: 2, pageSize: 5 })
  // Replies run from oldest to newest: with five to a page, the second page holds only the sixth.
  expect(page.data.data.map(({ content }) => content)).toEqual(['第6句'])

  await other.get(health.comment_like_switch, { comment_id: comment.id })
  expect((await other.get(health.comment_list, { article_id })).data.data[0]).toMatchObject({ like_num: 1, like_status: 1 })
  expect((await other.get(health.comment_delete, { id: comment.id })).code).toBe(1)
  await me.get(health.comment_delete, { id: comment.id })
  // Deleting the comment takes its replies along, so the count falls from 7 to 0 and not to 6.
  expect(await count()).toBe(0)
})

test('an author hears what others do with his works, and not what he does himself', async () => {
  const me = shopper(LIN)
  const latest = async () => (await me.get(api.message.interact_message_list, { current: 1 })).data.data[0]!
  const unread = async () => (await me.get(api.message.group_history_chat)).mutual.no_read_count
  const other = me.as(LI)
  // The count is first read after this action, so 5 is the starting point for the steps below.
  await other.get(health.article_collect_switch, { article_id: 27 })
  expect(await unread()).toBe(5)
  await me.post(health.comment, { article_id: 25, content: '自己说' })
  expect(await unread()).toBe(5)
  await other.post(health.comment, { article_id: 25, content: '少放盐' })
  expect(await latest()).toMatchObject({ message_type: '1', user_name: '李医生', article_id: 25, content: '少放盐' })
  await other.post(health.set_attention, { attention_user_id: LIN })
  // The author's own comment added nothing; the other user's comment and his follow add one each,
  // 5 + 1 + 1 = 7.
  expect(await unread()).toBe(7)
})

test('a background picture gives the home its colour', async () => {
  const me = shopper(LIN)
  const body = new FormData()
  body.append('image', picture(375, 214))
  await me.sandbox.fetch(new Request(`http://shop${health.upload_background}?access_token=${me.token}`, { method: 'POST', body }))
  // The colour is asked for the address found in the profile, which also proves that the upload
  // became the background.
  const { health_background_url: image_url } = (await me.get(health.get_user_info, { user_id: LIN })).data
  const { r, g, b } = (await me.post(health.get_image_color, { image_url })).data
  // JPEG compression shifts colours slightly, so each channel may be off by less than 4: for 0x33,
  // which is 51, whole values from 48 to 54 pass.
  for (const [value, drawn] of [[r, 0x33], [g, 0x66], [b, 0xcc]]) expect(Math.abs(value - drawn)).toBeLessThan(4)
})

test('a copied text leads to the work that it shares, unless that is hidden from the reader', async () => {
  const lin = shopper(LIN)
  const { content } = (await lin.get(api.default.worksShortUrl, { article_id: 2 })).data
  expect((await lin.post(api.default.checkShortUrl, { content })).data).toEqual({ id: 2, topic_type: 3 })
  // Only the number in the link is changed, so the text remains a well-formed share. Its reader
  // follows the author mutually, yet this work is closed to her as well.
  const hidden = content.replace('/w/2', `/w/${FOR_HERSELF}`)
  expect((await lin.as(SUSU).post(api.default.checkShortUrl, { content: hidden })).code).toBe(1)
  // A text without a link is refused in the same way as a hidden work.
  expect((await lin.post(api.default.checkShortUrl, { content: '你好' })).code).toBe(1)
})
