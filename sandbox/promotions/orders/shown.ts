import { OFFER_CHANGED } from '../../../contract/records/checkout'
import { refuse, type UserCall } from '../../serve'
import { loginSlice } from '../../world'
import type { Quote } from './quote'

/** What each login was told last: nobody pays more than he has seen. In fen. */
const shown = loginSlice(() => ({ purchase: '', total: 0, points: 0 }))

/** `purchase` is what he wants, in the words of his request. */
export const remember = ({ world, token }: UserCall, purchase: string, { total, points }: Quote) =>
  void Object.assign(shown(world, token), { purchase, total, points })

/** A lower price is simply charged. */
export function checkShown({ world, token }: UserCall, purchase: string, { total, points }: Quote, usesPoints: boolean) {
  const last = shown(world, token)
  const isDearer = total > last.total || (usesPoints && total - points > last.total - last.points)
  if (last.purchase !== purchase || isDearer) refuse('商品价格或优惠有变化，请重新确认', OFFER_CHANGED)
}
