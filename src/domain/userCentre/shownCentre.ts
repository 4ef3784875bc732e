import type { UserCentre } from '@contract/records/userCentre'
import { isSet } from '@/utils/flags'

/** In the order of the order list's tabs. */
const tabKeys = ['status_0', 'status_1', 'status_2', 'status_5', 'status_4'] as const

export const orderEntries = ({ orders, order_count }: UserCentre) =>
  tabKeys.map((key) => ({ text: orders[key].text, picture: orders[key].icon, count: order_count[key] }))

/** What the user owns; the server leaves out what the shop does not use. */
export function walletFigures({ wallets, user_info }: UserCentre) {
  const { integral, money, user_coupon_coun, gift_card_amount } = user_info
  const figures = {
    status_0: { figure: integral },
    status_1: { figure: money, unit: '元' },
    status_2: { figure: user_coupon_coun },
    status_3: { figure: gift_card_amount, unit: '元' },
  }
  return (['status_0', 'status_1', 'status_2', 'status_3'] as const).flatMap((key) => {
    const entry = wallets[key]
    return entry ? [{ ...entry, ...figures[key] }] : []
  })
}

export const ownChannels = ({ jh_channel }: UserCentre) => jh_channel

/** For those who work for the brand. */
export const internalServices = ({ is_internal_service, user_is_employee, internal_service_list }: UserCentre) =>
  isSet(is_internal_service) && isSet(user_is_employee) ? internal_service_list : undefined
