import type { PlatformTopic } from '@contract/records/platformTopic'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { showToast } from '@/platform/toast'
import { createFacts } from '@/store/facts'
import { isSet } from '@/utils/flags'
import { oneAtATimeEach } from '@/utils/oneAtATime'

type MarkedTopic = Pick<PlatformTopic, 'id' | 'is_favorite'>

/** One truth for the list, the topic's page and the user's favourites. */
const marks = createFacts<{ isOn: boolean }>()

export const isFavouriteTopic = (topic: MarkedTopic) => marks.of(topic.id)?.isOn ?? isSet(topic.is_favorite)

/** What a reply to a request that left at `asked` tells. */
export function learnFavourites(topics: MarkedTopic[], asked: number) {
  for (const { id, is_favorite } of topics) marks.learn(id, { isOn: isSet(is_favorite) }, asked)
}

export async function markTopic(id: number, isOn: boolean) {
  const reply = await getData(apiTable.user.topic_favorite, 'GET', { topic_id: id, action: isOn ? 1 : 0 })
  if (reply.code === 0) marks.change(id, { isOn })
  return reply
}

const turnOver = oneAtATimeEach(async (id: number, isOn: boolean) => {
  const reply = await answerToTap(markTopic(id, isOn))
  if (reply?.code === 0) void showToast({ title: reply.msg ?? '' })
})

export async function topicFavorite(topic: MarkedTopic) {
  if (clickLogin()) await turnOver(topic.id, !isFavouriteTopic(topic))
}
