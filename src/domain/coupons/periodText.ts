/*
 * Words a coupon's validity either as a number of days counted from taking it or as a span between
 * two given times, as expire_type decides.
 */
import type { OfferedCoupon } from '@contract/records/offeredCoupon'
import { isSet } from '@/utils/flags'

type Period = Pick<OfferedCoupon, 'expire_type' | 'expire_day' | 'begintime' | 'endtime'>

interface Wording {
  taken?: string
  until?: string
}

/** When a coupon is good for. */
export const periodText = (
  { expire_type, expire_day, begintime, endtime }: Partial<Period>,
  { taken = '领取后', until = '至' }: Wording = {},
) => (isSet(expire_type) ? `${taken}${expire_day}天内有效` : `${begintime}${until}${endtime}`)
