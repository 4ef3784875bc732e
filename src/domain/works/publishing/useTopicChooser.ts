/*
 * Runs the panel in which an author searches for a topic or types a new one. Typing and choosing
 * only change the panel's state; the draft gets its topic when saving succeeds, and closing
 * without saving leaves it as it was.
 */
import { reactive } from 'vue'
import { createPager } from '@/domain/lists/pager'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import { tellSensitiveWord } from './sensitiveWord'
import type { WorkDraft } from './workDraft'

export const LONGEST_TOPIC = 20
const NOTHING = '#'

/** Finds or names the topic of a work. `draft` is reactive. */
export function useTopicChooser(draft: WorkDraft) {
  const state = reactive({ isChooseTopic: false, topic: NOTHING })
  // Shared with the pager's ask, so it must be set before restart or refresh; undefined asks
  // without a search word.
  let keyword: string | undefined

  const topics = createPager({
    ask: (current) => getData(apiTable.health.topic_list, 'GET', { current, pageSize: 20, keyword }),
    keyOf: ({ id }) => id,
  })

  function updataTopic() {
    keyword = undefined
    return topics.restart()
  }

  function close() {
    Object.assign(state, { isChooseTopic: false, topic: NOTHING })
  }

  return {
    state,
    topics,
    updataTopic,
    publishTopic() {
      state.isChooseTopic = true
      void updataTopic()
    },
    matchTopic(text: string) {
      state.topic = text
      // The text is kept but not searched for. The leading # counts towards the 20.
      if (text.length >= LONGEST_TOPIC) return void showToast({ title: '最多输入20字' })
      // '#tea' has its # at 0 and gives 'tea'; plain 'tea' gives -1 + 1 = 0 and stays whole.
      keyword = text.slice(text.indexOf('#') + 1)
      void topics.refresh()
    },
    chooseTopic: (title: string) => void (state.topic = `#${title}`),
    goPublishBack: close,
    handleSave: oneAtATime(async () => {
      const { topic } = state
      // A bare # or empty text closes the panel and leaves the draft's topic alone.
      if (topic === NOTHING || !topic) return close()
      const reply = await answerToTap(getData(apiTable.health.set_topic, 'POST', { topic_title: topic }))
      if (reply?.code === 0) {
        // Takes the id and title from the answer, not the typed text.
        Object.assign(draft, { topicId: reply.id, addTopic: reply.title })
        close()
      } else if (reply?.message === '涉及敏感词，请修改') await tellSensitiveWord('话题内', 'draft')
      else if (reply?.message) void showToast({ title: reply.message })
    }),
  }
}
