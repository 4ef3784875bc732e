/*
 * Turns a stored work into the records that the app reads, once for lists and once for the page of
 * a single work. workRecord gathers author, topic, counts and the reader's own marks, and
 * workDetail builds on it with the full text, material and goods. The result depends on the
 * reader: marks and attention are his, and review shows the editors' verdict to the author alone.
 * Whether he may see the work must be settled before, since nothing here refuses.
 */
import type { WorkDetail, WorkRecord } from '../../contract/records/work'
import { onSaleAmong } from '../catalogue/addedGoods'
import { dayOf } from '../days'
import { commentsOn } from './comments'
import { countText } from './counts'
import { countOf, marksOf } from './marks'
import { navs } from './data/navs'
import { authorOf } from './people'
import { attentionType } from './relations'
import { topics } from './topics'
import type { Reader } from './visibility'
import type { Work } from './work'

const ARTICLE = 1
const BY_USER = 3
const APPROVED = 10
const REFUSED = 30

/** Lists need no more of an article than its first paragraph. */
const beginningOf = (html: string) => /<p>.*?<\/p>/s.exec(html)?.[0] ?? ''

/** What only the author may know. */
function review({ user }: Reader, { authorId, refusedFor, takenDownFor }: Work) {
  // For others, and for visitors without an id, a refused work looks approved and gives no reason.
  if (user?.id !== authorId) return { status: APPROVED, reject_reason: '', off_shelves_reason: '' }
  // Being taken down does not change the status: such a work stays at 10 and is told apart by
  // off_shelves_reason.
  return { status: refusedFor ? REFUSED : APPROVED, reject_reason: refusedFor, off_shelves_reason: takenDownFor }
}

export function workRecord(reader: Reader, work: Work): WorkRecord {
  const { world, user } = reader
  // An article's content '<h1>A</h1><p>B</p><p>C</p>' is cut to '<p>B</p>' below; without such a
  // paragraph it becomes empty.
  const { id, isArticle, cover, authorId, content } = work
  const { name, avatar, badge, titles } = authorOf(world, authorId)
  // Feeds two fields that count differently: is_like says 1 or 2, is_give 1 or 0.
  const isLiked = !!user && marksOf(world, 'likes', id).has(user.id)
  const isCollected = !!user && marksOf(world, 'collects', id).has(user.id)
  return {
    id,
    topic_type: isArticle ? ARTICLE : BY_USER,
    have_video: work.hasFilm ? 1 : 0,
    title: work.title,
    content: isArticle ? beginningOf(content) : content,
    cover_image: cover?.address ?? '',
    cover_image_width: cover?.width ?? null,
    cover_image_height: cover?.height ?? null,
    addtime: dayOf(work.time),
    topic_title: topics(world).get(work.topicId)?.title ?? '',
    nav_name: navs.find((nav) => nav.id === work.navId)?.name ?? '',
    author_id: authorId,
    author_name: name,
    author_name_hide: `@${name}`,
    nickname: name,
    avatar_url: avatar,
    authentication_logo: badge,
    authentication_name: titles[0] ?? '',
    type: attentionType(world, user?.id, authorId),
    give_num: countText(countOf(world, 'likes', work)),
    collection_num: countText(countOf(world, 'collects', work)),
    comment_num: countText(commentsOn(world, id).length),
    share_num: countText(work.before.shares),
    is_like: isLiked ? 1 : 2,
    is_give: isLiked ? 1 : 0,
    is_collect: isCollected ? 1 : 2,
    is_top: work.isPinned ? 1 : 0,
    privacy: work.privacy,
    ...review(reader, work),
  }
}

export function workDetail(reader: Reader, work: Work): WorkDetail {
  // The goods appear only while they are on sale. Otherwise the list is empty and the page gets id
  // 0 and no name, though the work keeps its goodsId.
  const [goods] = onSaleAmong(reader.world, [work.goodsId])
  return {
    ...workRecord(reader, work),
    content: work.content,
    material: work.material.map(({ address }) => ({ url: address })),
    trb: authorOf(reader.world, work.authorId).isRobot,
    goods_id: goods?.id ?? 0,
    goods_name: goods?.title ?? '',
  }
}
