/*
 * Turns the scripted talk into comments with ids, times and fans. Ids run on from 50001 across all
 * works, and a work without talk gets no comments.
 */
import { chance } from '../../pictures/chance'
import type { Comment } from '../comments'
import type { Work } from '../work'
import { crowd } from './readers'
import { talk } from './talk'

const FIRST = 50_001
const MINUTE = 60_000

/** The talk, spread over the time since each work came out. */
export function sampleComments(works: Work[], now: number): Comment[] {
  let id = FIRST
  return works.flatMap((work) => {
    const threads = talk[work.id] ?? []
    return threads.flatMap(([userId, content, ...replies], i) => {
      const luck = chance(`comment ${work.id} ${i}`)
      const said = (userId: number, content: string, time: number, threadId?: number): Comment => ({
        id: id++,
        workId: work.id,
        userId,
        content,
        time,
        threadId,
        fans: new Set(crowd.filter((member) => member !== userId && luck.number(0, 1) < (threadId ? 0.12 : 0.3))),
      })
      // One share more than there are threads keeps them all after the work's own time. With three
      // threads on a work eight hours old a share is two hours: the first thread begins 1.2 to 2
      // hours ago, the last 5.2 to 6.
      const share = (now - work.time) / (threads.length + 1)
      const begun = Math.round(now - share * (i + luck.number(0.6, 1)))
      const first = said(userId, content, begun)
      // Two replies in a two-hour share follow after 30 and 60 minutes.
      const pause = Math.min(share / (replies.length + 2), 40 * MINUTE)
      return [first, ...replies.map(([who, text], j) => said(who, text, Math.round(begun + pause * (j + 1)), first.id))]
    })
  })
}
