import type { Deductions } from '../orders/order'
import { refuse, type UserCall } from '../serve'
import { loginSlice } from '../world'
import { purseOf, type Purse } from './accounts'

const last = loginSlice((): { purse?: Purse } => ({}))

/** What the user has, as a preview tells him. */
export const showFunds = ({ world, user, token }: UserCall): Purse => (last(world, token).purse = purseOf(world, user.id))

/** What he was told last, from which he has chosen. */
export const shownFunds = ({ world, user, token }: UserCall): Purse => last(world, token).purse ?? purseOf(world, user.id)

/** He may have spent some of it on another phone; then he has to see what is left before any is taken. */
export function checkFunds({ world, user }: UserCall, { balance = 0, points = 0, giftCard = 0 }: Partial<Deductions>, code?: number) {
  const purse = purseOf(world, user.id)
  if (purse.money < balance || purse.points < points || purse.giftCard < giftCard) {
    refuse('可用的余额、礼品卡或积分有变化，请重新确认', code)
  }
}
