/*
 * Names the pharmacist calls, made through `client`; `info` and `get_list` declare a `data` level
 * inside their reply type.
 */
import type { PharmacistCard, PharmacistDetails, PharmacistPrompt } from '../../records/pharmacist'
import type { Bases } from '../endpoint'

export const pharmacist = ({ client }: Bases) => ({
  is_tan: client<PharmacistPrompt>('pharmacist/is-tan'),
  info: client<{ data: PharmacistDetails }>('pharmacist/info'),
  coupon_info: client('pharmacist/coupon-info'),
  get_list: client<{ data: PharmacistCard[] }>('pharmacist/get-list-by-ids'),
})
