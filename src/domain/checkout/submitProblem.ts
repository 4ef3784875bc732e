import { PaymentCode } from '@contract/records/payment'
import { choiceProblem, type ChoiceProblem } from '@/domain/payment/choiceProblem'
import { isSet } from '@/utils/flags'
import { regExpPhone } from '@/utils/phoneNumber'
import { isRecipe, type Checkout, type OpenPoint } from './checkout'
import { isPickup } from './delivery'
import { farmReduction, hiddenPayWay, isGiven, paysOnDelivery } from './price'

const MOST_OF_A_PRESCRIPTION = 10
const MAILBOX = /^[a-z\d][\w-]+@[a-z\d]+\.[a-z]{2,4}$/i

interface SubmitProblem extends ChoiceProblem {
  at?: OpenPoint
  /** What the region's rules for these drugs call for. */
  epidemic?: 'register' | 'alert'
  /** Hasty taps are still refused for a while. */
  keepsGuard?: boolean
}

/** Goods that no parcel can carry go to an e-mail address. */
export const asksMailbox = (checkout: Checkout) => checkout.isVirtual && !hiddenPayWay(checkout)

/** The chosen codes in the order of the list. */
function payCodes(checkout: Checkout) {
  if (paysOnDelivery(checkout)) return [PaymentCode.CashOnDelivery]
  const codes = checkout.data?.pay_type_list.map((type) => type.payment) ?? []
  return [...new Set(codes)].filter((code) => checkout.chosen.has(code))
}

/** Where a promotion's one part is fetched, the buyer is told himself what is missing. */
function contactProblem(checkout: Checkout): SubmitProblem | undefined {
  const [part] = checkout.goods_list
  if (!checkout.kind.isPromotion || !part || !isPickup(checkout, part)) return undefined
  if (!part.offline_name?.trim()) return { text: '请填写联系人姓名' }
  if (!regExpPhone(part.offline_mobile ?? '')) return { text: '请输入正确的手机号' }
  if (!part.shop) return { text: '请选择门店' }
}

function needsAddress({ goods_list }: Checkout) {
  const [part] = goods_list
  return !(goods_list.length === 1 && Number(part?.mch_id) === 0 && isSet(part?.offline))
}

function patientProblem({ patient }: Checkout): SubmitProblem | undefined {
  if (!patient) return { text: '请填写用药人信息', at: 'patient' }
  if (!isSet(patient.is_certification)) {
    return { text: '用药人未通过实名认证，\r\n请修改用药人信息后再支付', at: 'patient' }
  }
}

function payProblem(checkout: Checkout): SubmitProblem | undefined {
  const problem = isGiven(checkout) ? undefined : choiceProblem(payCodes(checkout), checkout.price)
  return problem && { ...problem, at: 'payment' }
}

/** The first thing that keeps the order from being placed, if any. */
export function submitProblem(checkout: Checkout): SubmitProblem | undefined {
  const { data, goods_list, policy_id } = checkout
  if (needsAddress(checkout) && !data?.address) return { text: '请选择收货地址', at: 'address' }
  const onPrescription = isRecipe(checkout)
  const problem = contactProblem(checkout) ?? (onPrescription ? patientProblem(checkout) : payProblem(checkout))
  if (problem) return problem
  if (onPrescription && goods_list.some((part) => part.goods_list.some((line) => line.num > MOST_OF_A_PRESCRIPTION))) {
    return { text: '同一处方药不能一次性开方10个以上', keepsGuard: true }
  }
  if (asksMailbox(checkout) && !MAILBOX.test(checkout.mailbox_val.trim())) {
    return { text: '邮箱账号格式错误', at: 'mailbox' }
  }
  const rule = data?.antiepidemic && 'type' in data.antiepidemic ? data.antiepidemic.type : undefined
  if (rule && !(rule === 'register' && policy_id)) return { text: '', epidemic: rule }
}

/** What each payment app or fund is asked for; null when there is nothing to pay. */
export function submittedCodes(checkout: Checkout): string[] | null {
  if (hiddenPayWay(checkout)) return null
  const onlineOnly = isRecipe(checkout) || !!farmReduction(checkout)
  return onlineOnly ? [String(PaymentCode.WeChat)] : payCodes(checkout).map(String)
}

/** Asked before the buyer's own funds are used; empty when nothing needs asking. */
export function fundsQuestion(checkout: Checkout) {
  const { data } = checkout
  const codes = payCodes(checkout)
  const giftCard = codes.includes(PaymentCode.GiftCard)
  const balance = codes.includes(PaymentCode.Balance)
  const asks = (giftCard && isSet(data?.card_confirm_is_use)) || (balance && isSet(data?.rest_money_confirm_is_use))
  if (!asks) return ''
  const funds = [giftCard && '礼品卡', balance && '余额'].filter(Boolean).join('与')
  return `确定要使用${funds}吗？`
}
