/*
 * Shows the subjects of the help centre and the questions of the one that is chosen. The subjects
 * load at once, and their arrival chooses the first, which in turn loads its questions. The choice
 * is kept as a place in the list, from which the subject, its id and its name are derived. Each
 * answer carries the id it was asked with, and the list is shown only while that id is still the
 * chosen one.
 */
import type { HelpQuestion, NamedEntry } from '@contract/records/help'
import { computed, reactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { buildLink, navigateTo, onReachBottom, onShow } from '@/platform/pages'

const PAGES = '/promotion/new_features/helpFeedback'

/** Questions that others have asked, by their subject. */
export function useHelpCentre() {
  const state = reactive({ chooseCat: 0, isShowNoMore: false })
  const { cat_list, cat_question } = apiTable.help_feedback

  const catList = createLoader({
    ask: () => getData(cat_list, 'GET'),
    // An empty list is an answer, too.
    read: ({ data }) => ({ list: data ?? [] }),
    // Every arrival of the subjects goes back to the first one; with an empty list no questions
    // are asked for.
    onRecord: ({ list }) => void (list.length && changeCat(0)),
  })
  // Undefined until the subjects have come, and when there are none.
  const chosen = computed<NamedEntry | undefined>(() => catList.record?.list[state.chooseCat])
  const questions = createLoader({
    async ask() {
      // Read before the request, since the user may choose another subject while it is under way.
      const cat_id = chosen.value?.id
      const reply = await getData(cat_question, 'GET', { cat_id })
      return { ...reply, data: { cat_id, list: reply.data } }
    },
  })
  /** None of the subject before. */
  const questionList = computed(() => (questions.record?.cat_id === chosen.value?.id ? questions.record?.list : undefined))

  function changeCat(place: number) {
    // The place has to change before the load, because the request reads its subject from it.
    Object.assign(state, { chooseCat: place, isShowNoMore: false })
    void questions.load()
  }

  onShow(() => (state.isShowNoMore = false))
  // The questions come in one piece, so reaching the bottom loads nothing and merely shows that
  // there are no more.
  onReachBottom(() => (state.isShowNoMore = true))
  void catList.load()

  return {
    state,
    catList,
    questions,
    questionList,
    changeCat,
    openQuestion: ({ id }: HelpQuestion) =>
      navigateTo(buildLink(`${PAGES}/question/question`, { id, tit: chosen.value?.name })),
    openFeedback: () => navigateTo(`${PAGES}/feedback/feedback`),
  }
}
