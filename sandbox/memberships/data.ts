import { plainIcon } from '../pictures/icons'

/** In fen, by level. */
export const prices = [0, 49_00, 99_00, 199_00]

const benefit = (glyph: Parameters<typeof plainIcon>[0], title: string) => ({ pic: plainIcon(glyph, 'amber'), title })

/** Each level enjoys those before it too. */
export const benefits = [
  benefit('coin', '积分抵现'),
  benefit('coupon', '专享优惠券'),
  benefit('doctor', '药师咨询'),
  benefit('gift', '生日礼'),
  benefit('truck', '优先发货'),
]
