import type { PharmacistCard } from '../../records/pharmacist'
import type { Bases } from '../endpoint'

export const pharmacist = ({ client }: Bases) => ({
  is_tan: client('pharmacist/is-tan'),
  info: client('pharmacist/info'),
  coupon_info: client('pharmacist/coupon-info'),
  get_list: client<{ data: PharmacistCard[] }>('pharmacist/get-list-by-ids'),
})
