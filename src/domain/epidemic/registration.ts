/*
 * Describes the declaration for a restricted medicine, gives its starting values, finds the first
 * gap in it and turns it into the fields of the request. The conversion checks nothing itself and
 * lets absent persons and regions through as undefined, so missingIn has to come first.
 */
import type { RealNamePerson } from '@contract/records/realNamePerson'
import { mobilePattern } from '@/utils/phoneNumber'

export type YesNo = '是' | '否'

export const NO_SYMPTOM = '无症状'

interface Region {
  id: number
  name: string
}

/** What the buyer of a restricted medicine declares. */
export interface Registration {
  oneselfValue: YesNo
  user_person?: RealNamePerson
  buy_person?: RealNamePerson
  user_phone: string
  temperature: string
  /** Province, city and district. */
  region: Region[]
  detail_address: string
  overseasValue: YesNo
  riskAreasValue: YesNo
  touchValue: YesNo
  symptom_flag: string
  understand: boolean
}

/**
 * A function and not a constant, so that each form gets its own object and its own region array.
 */
export const newRegistration = (): Registration => ({
  oneselfValue: '是',
  user_person: undefined,
  buy_person: undefined,
  user_phone: '',
  temperature: '',
  region: [],
  detail_address: '',
  overseasValue: '否',
  riskAreasValue: '否',
  touchValue: '否',
  symptom_flag: NO_SYMPTOM,
  understand: false,
})

/** What is missing first, if anything. */
export function missingIn(form: Registration) {
  // The first gap found is the only one told, and an empty text means that nothing is missing.
  if (!form.user_person) return '请填写用药人'
  // A separate buyer is needed only when the medicine is for somebody else.
  if (form.oneselfValue === '否' && !form.buy_person) return '请填写购药人'
  if (!form.user_phone) return '请填写手机号'
  if (!mobilePattern.test(form.user_phone)) return '请输入正确的手机号'
  // Only presence is checked here; whether the temperature is allowed is decided by
  // temperatureProblem.
  if (!form.temperature) return '请填写体温'
  if (form.region.length < 3) return '请选择省市区'
  if (!form.detail_address.trim()) return '请填写详细地址'
  return form.understand ? '' : '请勾选承诺协议'
}

/** A yes has no value: it is turned down before anything is sent. */
const noAsZero = (answer: YesNo) => (answer === '否' ? 0 : undefined)

/**
 * For a medicine of one's own is_self is 1, otherwise 2, and without a buyer the buyer's id is
 * sent as an empty text. The symptom is sent only when there is none, as '无' instead of '无症状'; any
 * other becomes undefined.
 */
export function epidemicRegistration(form: Registration) {
  const { user_person, buy_person, region } = form
  const [province, city, district] = region
  return {
    is_self: form.oneselfValue === '是' ? 1 : 2,
    drug_user_id: user_person?.id,
    full_name: user_person?.full_name,
    id_card: user_person?.id_card,
    sex: user_person?.sex,
    age: user_person?.age,
    buy_drug_user_id: buy_person?.id ?? '',
    mobile: form.user_phone,
    province_id: province?.id,
    province: province?.name,
    city_id: city?.id,
    city: city?.name,
    district_id: district?.id,
    district: district?.name,
    address_detail: form.detail_address,
    temperature: form.temperature,
    is_high: noAsZero(form.overseasValue),
    is_abroad: noAsZero(form.riskAreasValue),
    is_together: noAsZero(form.touchValue),
    symptom: form.symptom_flag === NO_SYMPTOM ? '无' : undefined,
  }
}
