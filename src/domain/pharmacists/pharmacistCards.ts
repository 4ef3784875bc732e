import type { PharmacistCard } from '@contract/records/pharmacist'
import { shallowReactive } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { hideLoading, showLoading } from '@/platform/loading'
import { showToast } from '@/platform/toast'

/** The pharmacists whom a link names by their ids; undefined when the server refuses. */
async function fetchPharmacists(ids: string): Promise<PharmacistCard[] | undefined> {
  showLoading({ title: '加载中', mask: true })
  const reply = await unlessLost(getData(apiTable.pharmacist.get_list, 'GET', { ids }))
  hideLoading()
  if (reply?.code === 0) return reply.data.data
  if (reply) void showToast({ title: reply.message ?? '' })
}

/** The pharmacists whose cards lie above a page. */
export function createPharmacistCards() {
  const cards = shallowReactive({
    showDoctor: false,
    doctorList: [] as PharmacistCard[],

    async setDoctorList(ids: string) {
      const doctorList = await fetchPharmacists(ids)
      if (doctorList) Object.assign(cards, { doctorList, showDoctor: true })
    },
    closeDoctor: () => void (cards.showDoctor = false),
  })
  return cards
}

export type PharmacistCards = ReturnType<typeof createPharmacistCards>
