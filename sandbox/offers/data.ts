/**
 * Fixed tables behind the offers: activities that sell a goods at add_price once purchases in the
 * same shop reach up_price, and gifts looked up by the id of the goods they come with.
 */
interface MarkupActivity {
  id: number
  name: string
  shop: number
  /** In yuan. */
  offers: { id: number; goods_id: number; add_price: number; up_price: number }[]
}

/**
 * Each goods must belong to its activity's shop, or building the offers throws on loading. Offer
 * ids must differ across activities, since findMarkup takes the first match. 1.9 yuan becomes 190
 * fen by rounding; up_price is multiplied without rounding, so whole yuan stay exact.
 */
export const markupActivities: MarkupActivity[] = [
  {
    id: 701,
    name: '家庭常备超值换购',
    shop: 0,
    offers: [
      { id: 7011, goods_id: 5033, add_price: 1.9, up_price: 59 },
      { id: 7012, goods_id: 6019, add_price: 3.9, up_price: 79 },
      { id: 7013, goods_id: 5029, add_price: 9.9, up_price: 129 },
    ],
  },
  {
    id: 702,
    name: '满额换购好营养',
    shop: 0,
    offers: [
      { id: 7021, goods_id: 3015, add_price: 29.9, up_price: 199 },
      { id: 7022, goods_id: 4033, add_price: 15.9, up_price: 199 },
    ],
  },
  {
    id: 703,
    name: '本草好茶换购',
    shop: 1,
    offers: [
      { id: 7031, goods_id: 4015, add_price: 9.9, up_price: 88 },
      { id: 7032, goods_id: 1065, add_price: 4.9, up_price: 58 },
    ],
  },
  { id: 704, name: '监测好搭档', shop: 3, offers: [{ id: 7041, goods_id: 5037, add_price: 3.9, up_price: 199 }] },
]

/** What comes free with each piece of a goods. */
export const giftGoods: Record<number, number> = { 5001: 5037, 5003: 5033, 3033: 6019, 4006: 4023 }
