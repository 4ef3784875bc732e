import { LOGIN_ENDED } from '@contract/api/endpoint'
import { reactive, watch } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { clickLogin } from '@/domain/session/loginGuard'
import { navigateBack, pageBelow, topPage, usePage, type Page } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { newKey } from '@/utils/newKey'
import { oneAtATime } from '@/utils/oneAtATime'
import { tellSensitiveWord } from './sensitiveWord'
import { filesOf, saveWorksForm, type SaveType, type WorkDraft } from './workDraft'
import { hasArrived, isOnItsWay } from './workFile'

const READING_TIME = 500
/** Within this time, in ms, a second tap still means the publishing. */
const DOUBLE_TAP = 300

/** Pages that show the saved work, and want to hear of it when they lie below. */
const readers = [
  'pages/writingCenter/drafts/drafts',
  'pages/healthScience/healthArticle/healthArticle',
  'pages/healthScience/healthVideo/healthVideo',
]
const draftReaders = [...readers, 'pages/writingCenter/writingCenter']

interface Outcome {
  done: string
  /** In ms, for more than a word or two. */
  duration?: number
  offer: 'publishSuccess' | 'saveDrafts'
  told: string[]
}

const outcomes: Record<SaveType | 'apart', Outcome> = {
  publish: { done: '发布成功', offer: 'publishSuccess', told: readers },
  draft: { done: '保存成功', offer: 'saveDrafts', told: draftReaders },
  apart: { done: '作品已在别处修改或删除，本次内容已另存为草稿', duration: 3000, offer: 'saveDrafts', told: draftReaders },
}

/** Publishes the work or keeps it as a draft, then leaves the page. */
export function useWorkSaving(draft: WorkDraft, id?: string) {
  const page = usePage()
  const state = reactive({ isTitleRule: false, isContentRule: false, draftModal: false, isSaved: false, isWaiting: false })
  /** Under it the server keeps one work, however often it is sent. */
  const edit_key = newKey()

  function isComplete() {
    state.isTitleRule = !draft.workTitle.trim()
    state.isContentRule = !draft.workContent.trim()
    return !state.isTitleRule && !state.isContentRule
  }

  const isUploading = () => filesOf(draft).some(isOnItsWay)

  /** Answers whether the author still wants to publish once nothing is on its way any more. */
  async function waitForFiles() {
    state.isWaiting = true
    const goesOn = () => state.isWaiting && isUploading()
    if (goesOn()) await new Promise<unknown>((resolve) => watch(goesOn, resolve, { once: true }))
    const hasWaited = state.isWaiting
    state.isWaiting = false
    return hasWaited
  }

  async function leave({ done, duration, offer, told }: Outcome, below?: Page) {
    state.isSaved = true
    state.draftModal = false
    await showToast({ title: done, duration })
    await new Promise((resolve) => setTimeout(resolve, READING_TIME))
    if (below && told.some((route) => below.route.includes(route)) && below.offersField(offer)) below.call(offer)
    await navigateBack(1, page)
  }

  const save = oneAtATime(async (saveType: SaveType) => {
    // It wants to hear of the work even if the author does not wait for the answer.
    const below = pageBelow()
    const form = { ...saveWorksForm(draft, saveType), id, edit_key }
    const reply = await answerToTap(getData(apiTable.health.save_works, 'POST', form))
    if (reply?.code === 0) return leave(outcomes[isSet(reply.data?.is_apart) ? 'apart' : saveType], below)
    if (!reply || reply.code === LOGIN_ENDED) return
    state.draftModal = false
    if (reply.message === '输入内容中含有敏感词') await tellSensitiveWord('标题内、作品描述内', saveType)
    else if (reply.message) void showToast({ title: reply.message })
  })

  let startedAt = 0
  async function publish() {
    if (state.isWaiting) return void (performance.now() - startedAt > DOUBLE_TAP && callOff())
    if (!isComplete()) return
    startedAt = performance.now()
    // A cover that was refused gives way to the one before, which nobody has chosen to publish.
    const files = filesOf(draft)
    // Whoever leaves while his pictures are on their way has given the work up.
    if (!(await waitForFiles()) || topPage() !== page) return
    if (files.every(hasArrived)) await save('publish')
    else if (clickLogin()) void showToast({ title: '有素材未上传成功，请重新上传或删除' })
  }

  const callOff = () => void (state.isWaiting = false)

  return { state, publish, callOff, saveDraft: () => save('draft') }
}
