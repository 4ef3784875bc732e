import { takeStock } from '../catalogue/shelves'
import { takeGifts } from '../offers/gifts'
import type { Act } from '../levers'
import { bargainRules } from '../promotions/bargains/rules'
import { returnFlashPieces } from '../promotions/flash/sales'
import { groupRules } from '../promotions/groups/rules'
import { topUpRules } from '../topUps/rules'
import type { World } from '../world'
import type { Order, OrderKind } from './order'

type Step = (world: World, order: Order) => void

/** Answers with what speaks against it, if anything. */
type Objection = (world: World, order: Order) => string | undefined

/** What orders of one kind set going, and what they have to wait for. */
export interface OrderRules {
  /** In ms: an order that nobody pays in time is called off. */
  payTime: number
  paid?: Step
  /** Called off, or not paid in time: what was set aside for it can be sold again. */
  givenBack?: Step
  /** Since when what it was bought for has come to nothing: it is called off, too. */
  failedAt?: (orders: Map<number, Order>, order: Order, now: number) => number | undefined
  /** Stand beside the order on the desk. */
  deskActs?: (world: World, order: Order) => Act[]
  mayShip?: Objection
  /** Asked for paid orders only. */
  mayRevoke?: Objection
}

const PROMOTION_PAY_TIME = 15 * 60_000

/** For kinds that sell from the shelves. */
export const backToShelf: Step = (world, { lines }) => {
  for (const { variant, num } of lines) takeStock(world, variant, -num)
  takeGifts(world, lines, -1)
}

const shop: OrderRules = { payTime: 24 * 3_600_000, givenBack: backToShelf }
const promotion: OrderRules = { payTime: PROMOTION_PAY_TIME }

/** Looked up late, as the subjects behind the kinds read the order book themselves. */
const rules: Record<OrderKind, () => OrderRules> = {
  shop: () => shop,
  points: () => shop,
  flash: () => ({ ...promotion, givenBack: returnFlashPieces }),
  group: () => ({ ...promotion, ...groupRules }),
  bargain: () => ({ ...promotion, ...bargainRules }),
  topUp: () => topUpRules,
}

const known: Partial<Record<OrderKind, OrderRules>> = {}

export const rulesOf = ({ kind }: Pick<Order, 'kind'>) => (known[kind] ??= rules[kind]())
