import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { buildLink, navigateTo } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'
import { hospitalSite } from './hospitalSite'

interface InquiryWish {
  patient_id: number | string
  inquiry_type: number | string
  department_name: string
  /** Of one to go on with; empty for a new one. */
  inquiry_id: number | string
}

/** Leads to the doctor, who answers on a web page of his hospital. */
export const openRemoteInquiry = oneAtATime(async (wish: InquiryWish) => {
  const reply = await answerToTap(getData(apiTable.medicine.quick_inquiry, 'POST', { ...wish }), { leadsOn: true })
  if (!reply) return
  const address = reply.data?.data?.remoteInquiryUrl
  if (reply.code !== 0 || !address) return void showToast({ title: reply.msg || '医生暂时无法接诊，请稍后再试' })
  hospitalSite.value = URL.canParse(address, location.href) ? new URL(address, location.href).origin : ''
  await navigateTo(buildLink('/pages/web_view/web_view', { url: JSON.stringify(address) }))
})
