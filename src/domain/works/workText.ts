import type { WorkRecord } from '@contract/records/work'
import { plainText } from '@/utils/plainText'

const BY_USER = 3

export const isByUser = ({ topic_type }: Pick<WorkRecord, 'topic_type'>) => Number(topic_type) === BY_USER

/** What a work says, for a card. Articles are HTML; what users write is shown letter by letter. */
export const textOf = (work: Pick<WorkRecord, 'topic_type' | 'content'>) =>
  isByUser(work) ? work.content : plainText(work.content ?? '')

export const shortened = (text: string, length: number) => (text.length > length ? `${text.slice(0, length)}...` : text)
