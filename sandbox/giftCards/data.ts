/** What a pick-up card can be exchanged for. */
export interface CardLibrary {
  id: number
  goods: { id: number; hasPostage: boolean }[]
}

const goods = (ids: number[], hasPostage = false) => ids.map((id) => ({ id, hasPostage }))

export const libraries: CardLibrary[] = [
  { id: 1, goods: [...goods([4004, 4009, 3033]), ...goods([4033], true)] },
  { id: 2, goods: goods([4016, 4001, 4011, 4014, 4018, 4019, 4024, 3001, 3005, 3015, 6019, 6002, 5033, 5029]) },
]

interface SampleCard {
  secret: string
  /** Who has activated it, and how many days ago. */
  user?: number
  daysAgo?: number
}

export interface SamplePickUpCard extends SampleCard {
  library: number
  /** Days that it is good for once it is activated; without them it never ends. */
  days?: number
}

export interface SampleGiftCard extends SampleCard {
  /** In fen. */
  amount: number
  /** Where the card sends its owner to spend it. */
  link?: string
}

export const samplePickUpCards: SamplePickUpCard[] = [
  { secret: 'JHTHA2K7M9X3', library: 1, user: 1001, daysAgo: 3 },
  { secret: 'JHTHC4R8W2N6', library: 2, user: 1001, daysAgo: 26, days: 365 },
  { secret: 'JHTHE5P3T8Y4', library: 1, user: 1001, daysAgo: 210, days: 180 },
  { secret: 'JHTHF9D6H2V7', library: 1, user: 1002, daysAgo: 40 },
  { secret: 'JHTH6M4WX9PA', library: 1, days: 365 },
  { secret: 'JHTH7Y3CE5KD', library: 2 },
]

const giftCardGoods = '/pages/coupon/goods/goods?is_gift_card_goods=1'

/** The activated ones stand in `funds/data` too, with what they have brought. */
export const sampleGiftCards: SampleGiftCard[] = [
  { secret: 'JHLPB6T2R9W4', amount: 200_00, user: 1001, daysAgo: 30 },
  { secret: 'JHLPD3X8N5K7', amount: 50_00, user: 1002, daysAgo: 30 },
  { secret: 'JHLP8K3M2Q7W', amount: 100_00, link: giftCardGoods },
  { secret: 'JHLP5T9D4H6R', amount: 50_00 },
]

/** Amounts that were given without a card, in fen. */
export const sampleGifts: Record<number, { amount: number; daysAgo: number }[]> = {
  1001: [{ amount: 50_00, daysAgo: 12 }],
}

export const cardRules = [
  ['一、激活', '刮开涂层，输入12位卡密，或点击相机图标拍下卡密，确认无误后激活。每张卡只能激活一次，激活后归入当前登录的账号，不能转移。'],
  ['二、礼品卡', '激活后面值立即转入礼品卡余额，可在结算时抵扣霁禾自营商品的货款，药品、服务类商品和合作店铺的商品除外。余额长期有效，不兑现、不找零。'],
  ['三、提货卡', '激活后可在兑换专区任选一件商品，每张卡兑换一次。部分商品需要自付运费，结算时会有说明。请在有效期内兑换，过期后不再补发。'],
  ['四、退换', '用礼品卡支付的订单退款后，金额退回礼品卡余额。提货卡兑换的订单取消后，卡可以重新兑换。'],
]
  .map(([title, text]) => `<p><b>${title}</b><br>${text}</p>`)
  .join('')
