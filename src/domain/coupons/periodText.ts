import type { OfferedCoupon } from '@contract/records/offeredCoupon'
import { isSet } from '@/utils/flags'

type Period = Pick<OfferedCoupon, 'expire_type' | 'expire_day' | 'begintime' | 'endtime'>

/** When a coupon is good for. */
export const periodText = ({ expire_type, expire_day, begintime, endtime }: Partial<Period>) =>
  isSet(expire_type) ? `领取后${expire_day}天内有效` : `${begintime}至${endtime}`
