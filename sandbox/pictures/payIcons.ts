/*
 * Draws a 96 by 96 icon for a way to pay: a rounded tile in the colour of that way, with a white
 * sign on it. The payment code, or the word bank, selects both from one table and also names the
 * picture for hang.
 */
import { PaymentCode } from '../../contract/records/payment'
import { lighter } from './colours'
import { hang } from './gallery'
import { glyphs, type GlyphName } from './glyphs'
import { at, rect, Sketch, words } from './sketch'

const { Alipay, WeChat, CashOnDelivery, Balance, GiftCard } = PaymentCode

const looks: Record<number | 'bank', { colour: string; sign: GlyphName | '支' }> = {
  [WeChat]: { colour: '#22b35b', sign: 'chat' },
  [Alipay]: { colour: '#2a7de1', sign: '支' },
  [Balance]: { colour: '#f0a02c', sign: 'coin' },
  [GiftCard]: { colour: '#ec5f6e', sign: 'gift' },
  [CashOnDelivery]: { colour: '#3d9aa8', sign: 'truck' },
  bank: { colour: '#4b6bd6', sign: 'coupon' },
}

/** The sign before a way to pay or to be paid. */
export const payIcon = (payment: number | 'bank') =>
  hang('pay', String(payment), () => {
    // The type admits any number, but one without an entry in looks throws here. Only 支 is
    // lettered.
    const { colour, sign } = looks[payment]
    return new Sketch().finish(
      96,
      96,
      rect(4, 4, 88, 88, colour, { rx: 24 }),
      sign === '支'
        ? words(48, 69, sign, { size: 58, weight: 800, fill: '#fff', anchor: 'middle' })
        : at(17, 17, 1.3, glyphs[sign]('#ffffff', lighter(colour, 0.55))),
    )
  })
