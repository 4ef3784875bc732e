/*
 * Describes a merchant's application, makes a blank one and turns a filled one into the flat
 * fields that are sent. The texts go out trimmed, the address is split into its parts, and the
 * list of further items travels whole as one JSON string.
 */
import type { Id } from '@contract/records/id'
import type { MerchantFormItem } from '@contract/records/merchant'
import type { AddressRegion } from '@/domain/addresses/useAddressForm'

/** What every merchant is asked. */
export interface ApplicationForm {
  realname: string
  tel: string
  wechat_name: string
  name: string
  servicetel: string
  address_position: AddressRegion
  detailAddress: string
  /** The merchant's level. */
  shopClass: Id
}

/**
 * Each call makes new objects, the address included, so two forms never share input. The blank
 * address has no longitude, which `applicationProblem` reports as an address not chosen.
 */
export const emptyForm = (): ApplicationForm => ({
  realname: '',
  tel: '',
  wechat_name: '',
  name: '',
  servicetel: '',
  address_position: { province: '', city: '', district: '' },
  detailAddress: '',
  shopClass: '',
})

/** As the server takes it. */
export function applicationFields(form: ApplicationForm, list: MerchantFormItem[], mch_type: string) {
  const { province, city, district, longitude, latitude } = form.address_position
  return {
    realname: form.realname.trim(),
    tel: form.tel.trim(),
    name: form.name.trim(),
    province,
    city,
    district,
    address: form.detailAddress.trim(),
    mch_common_cat_id: form.shopClass,
    service_tel: form.servicetel.trim(),
    mch_type,
    longitude,
    latitude,
    wechat_name: form.wechat_name.trim(),
    modular: JSON.stringify(list),
  }
}
