import type { PharmacistCard } from '@contract/records/pharmacist'
import { shallowReactive } from 'vue'
import { openCustomerService } from '@/domain/customerService/chat'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { clickLogin } from '@/domain/session/loginGuard'
import { hideLoading, showLoading } from '@/platform/loading'
import { buildLink, navigateTo } from '@/platform/pages'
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

export const openPharmacist = ({ id }: PharmacistCard) =>
  navigateTo(buildLink('/pages/pharmacistDetail/pharmacistDetail', { id }))

/** Some pharmacists answer at the customer service, the others in the app's own chat. */
export function gochat({ qiyu_id, group_id, pharmacist_id }: PharmacistCard) {
  if (!clickLogin()) return
  if (qiyu_id) void openCustomerService({ staffId: Number(qiyu_id) })
  else void navigateTo(buildLink('/pages/askDoctor/askDoctor', { group_id, pharmacist_id }))
}
