import type { WorkRecord } from '@contract/records/work'
import { cutText } from '@/utils/cutText'
import { plainText } from '@/utils/plainText'

const BY_USER = 3

/** A work by a user, and no article. */
export const isByUser = (topicType: number | string | undefined) => Number(topicType) === BY_USER

const readable = ({ topic_type }: Pick<WorkRecord, 'topic_type'>, text: string | null) =>
  isByUser(topic_type) ? (text ?? '') : plainText(text)

/** What a work says, for a card. Articles are HTML; what users write is shown letter by letter. */
export const textOf = (work: Pick<WorkRecord, 'topic_type' | 'content'>) => readable(work, work.content)
export const titleOf = (work: Pick<WorkRecord, 'topic_type' | 'title'>) => readable(work, work.title)

export const shortened = (text: string | null, length: number) =>
  text && text.length > length ? `${cutText(text, length)}...` : (text ?? '')
