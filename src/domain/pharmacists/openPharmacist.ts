import type { PharmacistCard } from '@contract/records/pharmacist'
import { openCustomerService } from '@/domain/customerService/chat'
import { clickLogin } from '@/domain/session/loginGuard'
import { buildLink, navigateTo } from '@/platform/pages'

export const openPharmacist = ({ id }: PharmacistCard) =>
  navigateTo(buildLink('/pages/pharmacistDetail/pharmacistDetail', { id }))

/** Some pharmacists answer at the customer service, the others in the app's own chat. */
export function gochat({ qiyu_id, group_id, pharmacist_id }: PharmacistCard) {
  if (!clickLogin()) return
  if (qiyu_id) void openCustomerService({ staffId: Number(qiyu_id) })
  else void navigateTo(buildLink('/pages/askDoctor/askDoctor', { group_id, pharmacist_id }))
}
