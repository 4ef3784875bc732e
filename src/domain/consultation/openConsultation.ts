/*
 * Leads to the doctor visit page and to the inquiry records, in both cases only once clickLogin
 * has returned something truthy.
 */
import { clickLogin } from '@/domain/session/loginGuard'
import { storedUser } from '@/domain/session/user'
import { buildLink, navigateTo } from '@/platform/pages'
import { settings } from '@/settings'

export enum InquiryType {
  Text = 1,
  Video = 3,
}

/** Whoever reviews the app must not take a doctor's time. */
const isReviewer = () => !!settings.reviewAccountPhone && storedUser()?.binding === settings.reviewAccountPhone

export function openInquiry(type: InquiryType, name?: string) {
  // The reviewer test comes first, so for that account clickLogin is not even called.
  if (isReviewer() || !clickLogin()) return
  void navigateTo(buildLink('/pages/onlineConsult/doctorVisit/doctorVisit', name ? { type, name } : { type }))
}

export const openInquiryRecords = () => clickLogin() && navigateTo('/pages/onlineConsult/record/record')
