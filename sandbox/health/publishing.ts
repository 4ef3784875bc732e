/*
 * Takes a user's work from its uploaded files to a draft or a published work, and lets him reopen,
 * restrict or delete it. upload answers with paths, the form sends them back to save, and save
 * accepts them only if they lead to kept files or to what the opened work holds. formOf gives out
 * the newest edit key with the form, and save appends the key that it receives to the work's
 * editKeys. Changes to an existing work check its owner first.
 */
import type { WorkForm } from '../../contract/records/work'
import { workUploadFields as fields } from '../../contract/wire/workUpload'
import { api } from '../api'
import { goodsIn } from '../catalogue/addedGoods'
import type { Fields } from '../fields'
import { reportOnWork } from '../garden/deeds'
import { illustration } from '../pictures/scenes'
import { rowPage } from '../rowPage'
import { guarded, refuse, whole, type UserCall } from '../serve'
import { keepFilm, keepPicture, keptFile, keptMedium, type Medium } from '../uploads'
import { dropCommentsOn } from './comments'
import { deleteWork, editedWorks, newestKey } from './editing'
import { workRecord } from './record'
import { topics } from './topics'
import { ownWork } from './visibility'
import { works, type Work } from './work'
import { isRefused } from './words'

const DRAFT = 1
const LONGEST_TOPIC = 20

/** Forms name files by their path, pages by their address. */
const pathOf = (address: string) => address.replace(/^\//, '')
/**
 * Takes off a leading slash before adding one, so 'a.png' and '/a.png' both become '/a.png'.
 */
const addressOf = (path: string) => `/${pathOf(path)}`

/**
 * Used for the drawing as well as for the width and height in its Medium, which have to agree.
 */
const size = { width: 720, height: 960 }

/** For films that came without a first frame. */
const plainCover = (): Medium => ({ address: illustration('sport', 'slate', size), ...size })

async function upload({ world, body, files }: UserCall) {
  const file = files.get(fields.file)
  if (body.number(fields.isFilm) !== 1) {
    const { address } = await keepPicture(world, file)
    return [{ file_path: pathOf(address), video_first_url: '', video_first_path: '' }]
  }
  const frame = files.get(fields.firstFrame)
  // The cover has to exist before the film, because keepFilm stores the two together.
  const cover = frame ? await keepPicture(world, frame) : plainCover()
  const film = await keepFilm(world, file, cover)
  return [{ file_path: pathOf(film.address), video_first_url: cover.address, video_first_path: pathOf(cover.address) }]
}

/** Only what was uploaded here may stand in a work, or what it holds already. */
function materialIn({ world, body }: UserCall, hasFilm: boolean, before?: Work): Medium[] {
  const kind = hasFilm ? 'video/' : 'image/'
  // Empty entries must go before addressOf runs, which would turn them into '/' and let them pass
  // the filter.
  const sent = body.json<unknown[]>('material', []).map(String).filter(Boolean).map(addressOf)
  return sent.map((address) => {
    // What the work holds counts only while its kind stays the same: pictures of a picture work
    // cannot be carried over as the material of a film.
    const held = before?.hasFilm === hasFilm && before.material.find((medium) => medium.address === address)
    const uploaded = keptFile(world, address)?.type.startsWith(kind) ? keptMedium(world, address) : undefined
    // A single address that leads nowhere refuses the whole form, so no work is saved with a part
    // of its material.
    return held || uploaded || refuse('素材已失效，请重新上传')
  })
}

function coverIn({ world, body }: UserCall, material: Medium[], hasFilm: boolean, before?: Work): Medium | undefined {
  // The first picture is the cover, whatever cover_image says; a draft without pictures has none.
  if (!hasFilm) return material[0]
  const address = addressOf(body.text('cover_image'))
  // Tried in turn: the cover that the work has, an uploaded picture, and the plain cover if there
  // is a film at all. A film draft that still lacks its film may stay without a cover.
  return address === before?.cover?.address ? before.cover : (keptMedium(world, address) ?? (material.length ? plainCover() : undefined))
}

function save(call: UserCall) {
  const { world, user, body, now } = call
  // opened is the work whose material, cover and privacy the form builds on; replaced is the one
  // whose id and place the result takes. Without a replaced work a new id is given.
  const { opened, replaced: before } = editedWorks(call)
  const isApart = opened !== before
  // What is saved apart from the opened work becomes a draft even if the form asked to publish it,
  // and is_apart tells the app so.
  const isDraft = isApart || body.number('is_drafts') === DRAFT
  const [title, content] = [body.text('title'), body.text('content')]
  const hasFilm = body.number('have_video') === 1
  const material = materialIn(call, hasFilm, opened)
  // A draft may wait for its pictures, but not be empty altogether.
  if (!material.length && !(isDraft && (title || content))) refuse('素材不能为空')
  // Publishing takes title, description and material together, while a draft gets by with one of
  // the three.
  if (!isDraft && !(title && content)) refuse('请填写标题和作品描述')
  if (isRefused(title, content)) refuse('输入内容中含有敏感词')
  // Among 0 to 2 the higher number is the stricter: 0 is open to everybody, 1 to mutual followers,
  // 2 to the author. A copy saved apart from a work with privacy 2 thus keeps 2 although the form
  // says 0.
  const privacy = Math.max(body.number('privacy'), isApart && opened ? opened.privacy : 0)
  // Built anew instead of changed in place: id, navId, pin and earlier counts are carried over,
  // while refusedFor and takenDownFor start empty again. Likes and comments are kept by work id,
  // so they stay with an edited work.
  const work: Work = {
    id: before?.id ?? world.nextId(),
    isArticle: false,
    hasFilm,
    authorId: user.id,
    title,
    content,
    material,
    cover: coverIn(call, material, hasFilm, opened),
    navId: before?.navId ?? 0,
    topicId: topics(world).has(body.number('topic_id')) ? body.number('topic_id') : 0,
    goodsId: goodsIn(world, body.number('goods_id'))?.id ?? 0,
    privacy: privacy === 1 || privacy === 2 ? privacy : 0,
    isDraft,
    isPinned: before?.isPinned ?? false,
    refusedFor: '',
    takenDownFor: '',
    // Only a published work that stays published keeps its place.
    time: before && !before.isDraft && !isDraft ? before.time : now,
    before: before?.before ?? { likes: 0, collects: 0, shares: 0 },
    editKeys: [...(before?.editKeys ?? []), body.text('edit_key')],
  }
  works(world).set(work.id, work)
  // Reports the first publishing, be it of a new work or of a former draft. Editing a published
  // work reports nothing.
  if (!isDraft && (before?.isDraft ?? true)) reportOnWork(world, user.id, 'release', work)
  return { is_apart: isApart ? 1 : 0 }
}

/** Whoever means a draft may not know yet that it has been published, such as on his other phone. */
function meantWork(call: UserCall, fields: Fields) {
  const work = ownWork(call, fields.number('id'))
  // Refuses in one direction only: a caller who does not say that he means a draft gets the work
  // in either state.
  return fields.number('is_drafts') === DRAFT && !work.isDraft ? refuse('作品已发布') : work
}

function formOf(call: UserCall): WorkForm {
  const work = meantWork(call, call.query)
  const goods = goodsIn(call.world, work.goodsId)
  const cover = work.cover?.address ?? ''
  // The size is given for films; picture works report 0 by 0.
  const film = work.hasFilm ? work.material[0] : undefined
  return {
    author_id: work.authorId,
    title: work.title,
    content: work.content,
    have_video: work.hasFilm ? 1 : 0,
    material_url: work.material.map(({ address }) => ({ url: address, path: pathOf(address) })),
    cover_image: cover,
    cover_image_path: pathOf(cover),
    video_width: film?.width ?? 0,
    video_height: film?.height ?? 0,
    topic_id: work.topicId,
    topic_name: topics(call.world).get(work.topicId)?.title ?? '',
    privacy: work.privacy,
    goods: goods ? { id: goods.id, name: goods.title } : null,
    edit_key: newestKey(work),
  }
}

/** The topic with this title, which is made if nobody has spoken of it yet. */
function openTopic({ world, body }: UserCall) {
  // Marks go before blanks, so '## Tea ' becomes 'Tea'. The cut comes last and leaves 20
  // characters at most.
  const title = body.text('topic_title').replace(/^#+/, '').trim().slice(0, LONGEST_TOPIC)
  if (!title) refuse('请输入话题')
  if (isRefused(title)) refuse('涉及敏感词，请修改')
  // Compares the cleaned title, so '#Tea' and 'Tea' lead to the same topic and its id.
  const known = [...topics(world).values()].find((topic) => topic.title === title)
  const topic = known ?? { id: world.nextId(), title, is_hot: 0 }
  topics(world).set(topic.id, topic)
  return whole({ code: 0, data: null, id: topic.id, title })
}

export const publishing = [
  guarded(api.health.upload_file, upload),
  guarded(api.health.save_works, save),
  guarded(api.health.works_info, formOf),
  guarded(api.health.set_topic, openTopic),
  guarded(api.health.drafts_list, (call) => {
    const drafts = [...works(call.world).values()].filter(({ isDraft, authorId }) => isDraft && authorId === call.user.id)
    return rowPage(
      drafts.sort((one, other) => other.time - one.time),
      call.body,
      (work) => workRecord(call, work),
    )
  }),
  guarded(api.health.del_works, (call) => {
    // Asked before anything is deleted, so that throwing away a draft on one phone cannot remove
    // the work that another has published meanwhile.
    const work = meantWork(call, call.body)
    deleteWork(call.world, work)
    dropCommentsOn(call.world, work.id)
    return null
  }),
  guarded(api.health.edit_works_privacy, (call) => {
    // A missing value becomes -1 and is refused; as 0 it would open the work to everybody.
    const privacy = call.body.number('privacy', -1)
    if (privacy !== 0 && privacy !== 1 && privacy !== 2) refuse('请选择作品权限')
    const work = ownWork(call, call.body.number('id'))
    // An editor that was open before must not make it public again.
    if (work.privacy !== privacy) work.editKeys = [...work.editKeys, String(call.world.nextId())]
    work.privacy = privacy
    return null
  }),
]
