import { PrizeType, type WinningRecord } from '@contract/records/prize'
import { goUse } from '@/domain/coupons/couponRoute'
import { buildLink, navigateTo } from '@/platform/pages'
import { isSet } from '@/utils/flags'
import type { PrizeAct } from './prizeSteps'

/** Prizes of the wheel are sent as orders, under the prize's own id. */
const isOrder = ({ activity_type, prize_type }: WinningRecord) =>
  Number(activity_type) === 1 && Number(prize_type) === PrizeType.Goods

const orderOf = ({ id }: WinningRecord) => ({ order_id: id, order_type: 1 })

const toCashOut = ({ id }: WinningRecord) => navigateTo(buildLink('/pages/cashOut/cashOut', { wainning_id: id }))

const links: Record<Exclude<PrizeAct, 'use'>, (prize: WinningRecord) => string> = {
  exchange: ({ id }) => buildLink('/pages/addressList/addressList', { isPrize: id }),
  express: (prize) =>
    isOrder(prize)
      ? buildLink('/pages/expressDetail/expressDetail', orderOf(prize))
      : buildLink('/pages/lotteryActivity/expressPage/expressPage', { winning_id: prize.id }),
  service: () => '/pages/askDoctor/askDoctor?group_id=3',
}

interface PrizeRouting {
  /** Pays cash out on the spot instead of on a page of its own. */
  cashOut?: (prize: WinningRecord) => unknown
  /** Coupons that name no goods open the category tab. */
  unlistedToCategories?: boolean
}

export async function takePrizeStep(prize: WinningRecord, act: PrizeAct, routing: PrizeRouting = {}) {
  const { cashOut = toCashOut, unlistedToCategories } = routing
  if (act !== 'use') await navigateTo(links[act](prize))
  else if (Number(prize.prize_type) === PrizeType.Cash) await cashOut(prize)
  else await goUse(prize.user_coupon_info, { unlistedToCategories })
}

/** Only goods that are an order have more to show. */
export function toOrder(prize: WinningRecord) {
  if (!isSet(prize.is_exchange) || !isOrder(prize) || !(Number(prize.goods_id) > 0)) return
  void navigateTo(buildLink('/pages/orderDetail/orderDetail', orderOf(prize)))
}
