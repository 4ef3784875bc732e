/*
 * Decides where a tap on the user's tab leads, from the fields the server sends with each entry.
 * Menu rows are sorted out first and may pass on to `goUrl`, while channel cards take a path of
 * their own. Both can open the same pharmacist cards, which are therefore returned along with the
 * functions.
 */
import type { JumpLink } from '@contract/records/jumpLink'
import type { ChannelCard, MenuEntry, PromoterFunction, UserCentre } from '@contract/records/userCentre'
import { openCustomerService } from '@/domain/customerService/chat'
import { checkStartTime, goChannel, isPublished } from '@/domain/links/dispatcher'
import { launchMiniProgram } from '@/domain/links/miniPrograms'
import { createPharmacistCards } from '@/domain/pharmacists/pharmacistCards'
import { unlessLost } from '@/domain/server/unlessLost'
import { getStore } from '@/domain/shop/shopSettings'
import { makePhoneCall } from '@/platform/dialler'
import { buildLink, escapeLinkValue, navigateTo } from '@/platform/pages'
import { distributionLink, isDistribution } from './menuEntries'

/**
 * A menu row with another `open_type`, or with none, does nothing when tapped.
 */
const followed = new Set(['navigator', 'navigate', 'doctor_modal', 'jump'])

/** Where the server's entries on the user's tab lead. */
export function useCentreLinks() {
  const pharmacists = createPharmacistCards()

  async function goUrl(link: JumpLink) {
    const { url = '', open_type, page_name, appId = '', path = '' } = link
    // The order counts: `doctor_modal` wins even if the page name is that of a mini program.
    if (open_type === 'doctor_modal') await pharmacists.setDoctorList(url)
    else if (page_name === '小程序') await launchMiniProgram(appId, path)
    else await unlessLost(checkStartTime(url, link))
  }

  async function openChannel(card: ChannelCard) {
    if (card.open_type === 'jump') await openCustomerService(card.url)
    else if (card.open_type === 'doctor_modal') await pharmacists.setDoctorList(card.url)
    else if (await unlessLost(isPublished(card.url))) await goChannel(card)
  }

  async function openMenu(entry: MenuEntry, centre: UserCentre) {
    // Tested before `open_type`, so the distribution row leads to `distributionLink()` whatever
    // type the server gives it.
    if (isDistribution(entry)) await navigateTo(distributionLink())
    else if (entry.open_type === 'tel') await phoneCall(centre.copyright?.phone)
    else if (followed.has(entry.open_type ?? '')) await goUrl(entry)
  }

  return { pharmacists, goUrl, openChannel, openMenu }
}

async function phoneCall(own?: string) {
  // The shop's settings are asked for only when the centre brings no number of its own.
  const number = own || (await getStore())?.store.contact_tel
  if (number) await makePhoneCall(number).catch((failure: unknown) => console.info('The call did not come about', failure))
}

/** Most of a promoter's pages stand on the hosted site, inside a page of the app. */
export function promoterLink({ url, name }: Pick<PromoterFunction, 'url' | 'name'>, type = 0) {
  if (/specialTopic|invite/.test(url)) return url
  // The name is escaped by itself because it sits in a query inside the `page` value: url 'a/b'
  // becomes 'a/b?headTitle=' and the escaped name.
  return buildLink('/pages/myPromotion/myPromotion', { type, page: `${url}?headTitle=${escapeLinkValue(name)}` })
}
