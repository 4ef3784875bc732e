import type { CheckoutGroup, ConsumerCard, GroupInput, PricedSettlement, SubmitPreview } from '@contract/records/checkout'
import type { Id } from '@contract/records/id'
import type { Patient } from '@contract/records/patient'
import type { PayableOrder } from '@contract/records/payment'
import type { PromotionPurchase } from '@contract/records/promotionPurchase'
import { shallowReactive } from 'vue'
import { PRESCRIPTION_TITLE } from '@/domain/goods/settlement'
import type { Money } from '@/domain/money'
import type { PayPrice } from '@/domain/payment/computePrice'
import { purchaseOf } from '@/domain/promotions/purchase'
import type { ChosenPlace } from '@/platform/location'
import type { PageOptions } from '@/platform/pages'
import { isSet } from '@/utils/flags'
import { listIn } from '@/utils/listIn'
import { sameId } from '@/utils/sameId'
import type { CheckoutKind } from './kinds/kind'

/** A shop's part with what the buyer has added to it. Replaced as a whole by every change. */
export type ShopPart = CheckoutGroup & GroupInput

/** Everything between a settlement list and its order. */
export interface Checkout {
  readonly kind: CheckoutKind
  /** The one purchase of a promotion's checkout. */
  readonly purchase: PromotionPurchase | undefined
  readonly navbarTitle: string
  readonly card_secret: string
  readonly is_have_postage: boolean
  /** The goods need no parcel. */
  isVirtual: boolean
  /** Passed on with the order as the link gave it. */
  readonly origin: { room_id?: string; anchor_id?: string; inquiry_id: string }
  settlement: PricedSettlement[]
  /** Offers chosen for goods that do not come from the cart, as JSON text. */
  markUpData: string | undefined

  address_id: Id | ''
  patient: Patient | undefined
  /** The one before has been deleted, and only the buyer says who takes his place. */
  isPatientGone: boolean
  /** The registration that some drugs need. */
  policy_id: Id | ''

  data: SubmitPreview | undefined
  /** Reads the prices for another way of delivery out of the last answer, where it tells them. */
  readAgain: (() => SubmitPreview) | undefined
  goods_list: ShopPart[]
  /** The last preview was accepted, so that the order can be placed. */
  showControl: boolean
  /** Why it was not, in the server's words; empty when no answer came. */
  refusal: string
  /** Prices are on their way: nothing can be placed until they are here. */
  previewing: boolean
  /** The prices do not include the buyer's last choice, and have to be asked for like this. */
  unpriced: PreviewReason | undefined

  /** Codes of the chosen methods; `payment_type` is the one tapped last, and 2 rules out all others. */
  chosen: ReadonlySet<number>
  payment_type: number
  /** Once the page has been left, the choice is the buyer's own and previews let it stand. */
  keepsPayType: boolean

  price: PayPrice
  /** Follows the price down step by step when an instant reduction comes in. */
  shownTotal: Money
  stopCountDown: () => void
  integral_status: 0 | 1
  integral_is_show: boolean

  /** 0 delivery, 1 pickup, for shops that offer both */
  shopping_method_index: 0 | 1
  address_str: ChosenPlace | undefined
  choosemap: boolean
  store_show: boolean

  coupon_show: boolean
  /** The shop whose coupons were looked at last. */
  store_id: Id | ''

  /** Cards bound here come before those of the preview. */
  boundCards: ConsumerCard[]
  check_expense_card: ConsumerCard | undefined

  mailbox_val: string

  /** What the buyer has to see to before the order can be placed. */
  openPoint: OpenPoint | undefined
  placing: boolean
  /** Why the server took no order from this page, which sends no other one. */
  submitRefusal: string
  /** The order exists; from here on it can only be paid, never placed again. */
  placed: PlacedOrder | undefined
}

/** `coupon`: only prices are in question; the buyer's other choices stand as they are. */
export type PreviewReason = 'loadData' | 'coupon'

export type OpenPoint = 'address' | 'patient' | 'payment' | 'mailbox'

interface PlacedOrder {
  order?: PayableOrder
  /** A prescription is written on a page of its own. */
  prescriptionUrl?: string
  /** All is done, but the page that comes next has not opened. */
  isStuck?: boolean
}

const nothingDue: PayPrice = {
  order_total_price: 0,
  unreduced: 0,
  checkedAllTotalPrice: 0,
  checkedGiftCardTotalPrice: 0,
  checkedBalanceTotalPrice: 0,
  giftCardPayPrice: 0,
  balancePayPrice: 0,
}

export function createCheckout(query: PageOptions, kind: CheckoutKind): Checkout {
  const purchase = purchaseOf(query)
  return shallowReactive<Checkout>({
    kind,
    purchase,
    navbarTitle: query.confirm_title || '提交订单',
    card_secret: query.card_secret ?? '',
    is_have_postage: isSet(query.is_have_postage),
    isVirtual: !!Number(query.vr_type),
    origin: { room_id: query.room_id, anchor_id: query.anchor_id, inquiry_id: query.inquiry_id ?? '' },
    settlement: purchase ? [{ mch_id: 0, goods_list: [purchase] }] : listIn(query.mch_list),
    markUpData: undefined,
    address_id: '',
    patient: undefined,
    isPatientGone: false,
    policy_id: '',
    data: undefined,
    readAgain: undefined,
    goods_list: [],
    showControl: true,
    refusal: '',
    previewing: false,
    unpriced: undefined,
    chosen: new Set(),
    payment_type: -1,
    keepsPayType: false,
    price: nothingDue,
    shownTotal: 0,
    stopCountDown: () => {},
    integral_status: 0,
    integral_is_show: true,
    shopping_method_index: 0,
    address_str: undefined,
    choosemap: false,
    store_show: false,
    coupon_show: false,
    store_id: '',
    boundCards: [],
    check_expense_card: undefined,
    mailbox_val: '',
    openPoint: undefined,
    placing: false,
    submitRefusal: '',
    placed: undefined,
  })
}

/** Whether a doctor has to write a prescription first. Until the server has told, the page's title does. */
export const isRecipe = ({ data, navbarTitle }: Checkout) =>
  data ? !!Number(data.is_recipe) : navbarTitle === PRESCRIPTION_TITLE

export const forgetPatient = (checkout: Checkout) => void Object.assign(checkout, { patient: undefined, isPatientGone: true })

/** The brand's own part, the only one with a choice between delivery and pickup. */
export const platformPart = ({ goods_list }: Checkout) => goods_list.find((part) => Number(part.mch_id) === 0)

export function changePart(checkout: Checkout, mch_id: Id, input: Partial<ShopPart>) {
  checkout.goods_list = checkout.goods_list.map((part) => (sameId(part.mch_id, mch_id) ? { ...part, ...input } : part))
}
