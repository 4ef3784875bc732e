/*
 * Lists the user's questions to doctors and deletes single ones. A load first makes the account
 * known to the service and asks for the list only if that succeeded, yet the loader sees a single
 * outcome. Deleting ends with a fresh load instead of changing the list on the device.
 */
import { computed } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { showModal } from '@/platform/modal'
import { navigateBack, topPage } from '@/platform/pages'
import { getStorage } from '@/platform/storage'
import { showToast } from '@/platform/toast'
import { tellRefusal } from './useDoctorQuestion'

/** The user's questions to doctors, whose service has to know him first. */
export function useQuestionList() {
  const { account, issue, delectwt } = apiTable.spring
  // Tells afterwards which of the two requests was refused, since the loader's problem does not
  // say.
  let isKnown = false

  const list = createLoader({
    async ask() {
      const known = await getData(account, 'POST', { access_token: getStorage('ACCESS_TOKEN') })
      isKnown = known.code === 0
      return isKnown ? getData(issue, 'POST', { page: 1 }) : { ...known, data: [] }
    },
    read: ({ data }) => ({ questions: (data ?? []).map(({ problem }) => problem) }),
  })

  async function load() {
    const page = topPage()
    const outcome = await list.load()
    if (outcome !== 'failed' || list.problem?.kind !== 'refused') return
    await tellRefusal(list.problem.reason)
    // A refused account leads back, after the reason has been told; if only the list was refused,
    // the page stays.
    if (!isKnown) await navigateBack(1, page)
  }

  async function cancelFavorite({ id }: { id: number }) {
    if (!(await showModal({ title: '提示', content: '删除后无法恢复，确认删除这个问题吗？' }))) return
    const reply = await answerToTap(getData(delectwt, 'POST', { problem_id: Number(id) }))
    // Without a reply the question may be gone all the same, so the list is loaded again but no
    // success is told.
    if (reply && reply.code !== 0) return
    if (reply) void showToast({ title: '删除成功' })
    await load()
  }

  return { questions: computed(() => list.record?.questions), problem: computed(() => list.problem), load, cancelFavorite }
}
