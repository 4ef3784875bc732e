/*
 * Offers levers that change a running world: take down or refuse a work, or add works and comments
 * in bulk. Their values arrive as text, hence the defaults in quotes and the Number calls.
 */
import { act } from '../levers'
import type { World } from '../world'
import { addComment } from './comments'
import { crowd } from './data/readers'
import { isPublished, works } from './work'

const workOf = (world: World, id: string) => works(world).get(Number(id))

/** Full pages, as a community has them after years. */
function fillPages(world: World, wanted: number) {
  // Taken once before the loop, so that copies are made of these works and not of earlier copies.
  const samples = [...works(world).values()].filter(isPublished)
  for (let i = 0; i < wanted; i++) {
    const work = samples[i % samples.length]
    const id = world.nextId()
    // Unpinned, or the copies of a pinned work would crowd the top of the columns. Copy i is dated
    // i + 1 minutes before its model.
    works(world).set(id, { ...work, id, isPinned: false, time: work.time - (i + 1) * 60_000 })
  }
}

/** What the editors of the health pages can do. */
export const editors = [
  act('withdraw-work', '下架文章或视频', (world, { article_id, reason = '内容涉及未经证实的功效，请修改后重新发布' }) => {
    // An unknown id changes nothing.
    const work = workOf(world, article_id)
    if (work) work.takenDownFor = reason
  }),
  act('refuse-work', '审核不通过作品', (world, { article_id, reason = '图片不清晰，请更换后重新发布' }) => {
    const work = workOf(world, article_id)
    if (work) work.refusedFor = reason
  }),
  act('fill-health-pages', '健康内容加量', (world, { works: wanted = '300' }) => fillPages(world, Number(wanted))),
  act('fill-comments', '作品评论加量', (world, { article_id, comments: wanted = '500' }) => {
    for (let i = 0; i < Number(wanted); i++) {
      addComment(world, { workId: Number(article_id), userId: crowd[i % crowd.length], content: `第${i + 1}位读者：看完了，收藏给家里人。` })
    }
  }),
]
