import type { HealthTopic } from '@contract/records/search'
import { buildLink, navigateTo } from '@/platform/pages'

export type NamedTopic = Pick<HealthTopic, 'id' | 'title'>

export const openTopic = ({ id, title }: NamedTopic) =>
  navigateTo(buildLink('/pages/healthScience/topicDetail/topicDetail', { id, title }))

export const openAllTopics = () => navigateTo('/pages/healthScience/topicMore/topicMore')

/** The topic is what the new work begins with. */
export const openPublishing = (type: 'picture' | 'video', topic?: NamedTopic) =>
  navigateTo(
    buildLink('/pages/healthScience/publishArticle/picturePublish', {
      type,
      ...(topic && { topic: topic.title, topicId: topic.id }),
    }),
  )

/** Opens a work of the user's own to be changed, a draft or, to `republish`, one that readers know. */
export const editWork = (id: number | string, status?: 'republish') =>
  navigateTo(buildLink('/pages/healthScience/publishArticle/picturePublish', { id, genre: 'drafts', status }))
