/*
 * Holds the chosen payment methods for an existing order together with the price they lead to. A
 * sheet starts from the server's preview; each permitted tap derives a new choice from the old
 * price, then a new price from that choice. Confirming reads both, so they must always be replaced
 * together.
 */
import { PaymentCode, type PayAgainPreview } from '@contract/records/payment'
import { shallowReactive } from 'vue'
import { parseYuan } from '@/domain/money'
import { checkPayType } from './checkPayType'
import { choiceProblem, tellProblem } from './choiceProblem'
import { computePrice, type PayPrice } from './computePrice'
import { readPayTypes } from './payTypes'

/** The choice of methods for an order that exists already. */
export interface PaySheet {
  readonly payInfo: PayAgainPreview
  chosen: ReadonlySet<number>
  price: PayPrice
}

function priceOf(payInfo: PayAgainPreview, chosen: ReadonlySet<number>) {
  // The balance has two caps: `computePrice` takes the second while the gift card is chosen too.
  return computePrice({
    total: payInfo.pay_price,
    funds: payInfo.user_info,
    caps: {
      giftCard: payInfo.gift_card_pay_price,
      balance: payInfo.balance_pay_price,
      balanceBesideGiftCard: payInfo.gift_card_after_balance_pay_price,
    },
    chosen,
  })
}

export function createPaySheet(answer: PayAgainPreview): PaySheet {
  // Codes become numbers first, since `===` and `Set.has` would not match the text '1' with 1.
  const payInfo = { ...answer, pay_type_list: readPayTypes(answer.pay_type_list) }
  const offered = payInfo.pay_type_list.some((type) => type.payment === PaymentCode.WeChat)
  const chosen = new Set<number>(offered ? [PaymentCode.WeChat] : [])
  // Shallow: a new set in `chosen` is noticed, a change inside the set is not.
  return shallowReactive({ payInfo, chosen, price: priceOf(payInfo, chosen) })
}

/** Balance and gift card need funds and the order's permission; everything else can always pay. */
export function canPay({ user_info, is_can_balance_pay, is_can_gift_card_pay }: PayAgainPreview, code: number) {
  // `Number` matters, as the text '0' would otherwise count as permission.
  if (code === PaymentCode.Balance) return parseYuan(user_info.money) > 0 && !!Number(is_can_balance_pay)
  if (code === PaymentCode.GiftCard) return parseYuan(user_info.gift_card_amount) > 0 && !!Number(is_can_gift_card_pay)
  return true
}

export function tapPayType(sheet: PaySheet, code: number) {
  if (!canPay(sheet.payInfo, code)) return
  // Needs the price from before the tap. With WeChat chosen for 100 yuan and a balance share of
  // 100, `checkedBalanceTotalPrice` is 0, so Balance replaces WeChat and the next price is 0.
  sheet.chosen = checkPayType(sheet.chosen, code, sheet.price)
  sheet.price = priceOf(sheet.payInfo, sheet.chosen)
}

/** The chosen codes in the list's order, or nothing after telling the person what is missing. */
export function confirmChoice({ payInfo, chosen, price }: PaySheet): number[] | undefined {
  const codes = payInfo.pay_type_list.map((type) => type.payment).filter((code) => chosen.has(code))
  const problem = choiceProblem(codes, price)
  if (!problem) return codes
  void tellProblem(problem)
}
