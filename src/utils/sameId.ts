import type { Id } from '@contract/records/id'

/** Whether two replies, or a reply and a link, name the same thing. */
export const sameId = (one: Id | undefined, other: Id | undefined) => String(one) === String(other)
