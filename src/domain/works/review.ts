import type { WorkRecord } from '@contract/records/work'
import { isByUser } from './workText'

const REFUSED = 30

type ReviewedWork = Pick<WorkRecord, 'topic_type' | 'status' | 'reject_reason' | 'off_shelves_reason'>

/** Why an author's own work is not to be seen by others; undefined when it is. */
export function reviewOf({ topic_type, status, reject_reason, off_shelves_reason }: ReviewedWork) {
  if (!isByUser(topic_type)) return undefined
  if (off_shelves_reason) return { mark: '已下架', title: '作品已下架', reason: off_shelves_reason }
  if (Number(status) === REFUSED) return { mark: '未通过', title: '审核未通过', reason: reject_reason }
  return undefined
}

export type Review = NonNullable<ReturnType<typeof reviewOf>>
