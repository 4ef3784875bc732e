import type { WorkRecord } from '@contract/records/work'
import { plainText } from '@/utils/plainText'

const BY_USER = 3

const isByUser = ({ topic_type }: Pick<WorkRecord, 'topic_type'>) => Number(topic_type) === BY_USER

const readable = (work: Pick<WorkRecord, 'topic_type'>, text: string) => (isByUser(work) ? text : plainText(text ?? ''))

/** What a work says, for a card. Articles are HTML; what users write is shown letter by letter. */
export const textOf = (work: Pick<WorkRecord, 'topic_type' | 'content'>) => readable(work, work.content)
export const titleOf = (work: Pick<WorkRecord, 'topic_type' | 'title'>) => readable(work, work.title)

export const shortened = (text: string, length: number) => (text.length > length ? `${text.slice(0, length)}...` : text)
