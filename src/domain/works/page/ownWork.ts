/*
 * Gives an author the two actions on his own work, changing who may see it and deleting it. Each
 * runs one at a time and touches the page only after the server has answered with code 0.
 */
import type { Privacy, WorkRecord } from '@contract/records/work'
import { ref } from 'vue'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { deleteWork } from '@/domain/works/deleteWork'
import { showModal } from '@/platform/modal'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'

export const privacies: { name: Privacy; text: string; icon: string }[] = [
  { name: 0, text: '公开 · 所有人可见', icon: 'icon-yanjing' },
  { name: 1, text: '朋友 · 互相关注朋友可见', icon: 'icon-huguan' },
  { name: 2, text: '私密 · 仅自己可见', icon: 'icon-suo' },
]

/** What an author changes about his work. */
export function useOwnWork(work: () => WorkRecord, onGone: () => void) {
  // Read once at setup; a later change of the record behind work() does not reach this ref.
  const privacy = ref(work().privacy)

  return {
    privacy,
    setPrivacy: oneAtATime(async (wanted: Privacy) => {
      const request = getData(apiTable.health.edit_works_privacy, 'POST', { id: work().id, privacy: wanted })
      // Set after the answer, so a refused or lost request leaves the old choice showing.
      if ((await answerToTap(request))?.code === 0) privacy.value = wanted
    }),
    remove: oneAtATime(async () => {
      if (!(await showModal({ title: '确定删除吗？' }))) return
      const reply = await deleteWork(work().id)
      // Unless the deletion is confirmed, onGone is not called and the page stays.
      if (reply?.code !== 0) return
      await showToast({ title: '删除成功' })
      onGone()
    }),
  }
}
