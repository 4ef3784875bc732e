/*
 * Lists the buyer's consumer cards as usable and unusable, and binds a further card by account and
 * password. A bound card goes into `boundCards`, which is read together with the cards of the last
 * preview, so it appears without asking for a new one. Binding also selects the card and then has
 * the price worked out again.
 */
import type { ConsumerCard } from '@contract/records/checkout'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { showToast } from '@/platform/toast'
import { sameId } from '@/utils/sameId'
import type { Checkout } from './checkout'
import { updatePrice } from './price'

const USABLE = 0

/** Newest first, split by whether they can pay. */
export function consumerCards({ boundCards, data }: Checkout) {
  const known = data?.consumer_card ?? []
  // A card in both lists is taken from the preview, so it appears once and with the status given
  // there.
  const bound = boundCards.filter((card) => !known.some((other) => sameId(other.id, card.id)))
  const cards = [...bound, ...known]
  const isUsable = (card: ConsumerCard) => Number(card.status) === USABLE
  return { usable: cards.filter(isUsable), unusable: cards.filter((card) => !isUsable(card)) }
}

/** Adds a card to the user's own and uses it at once. False when the form must stay open. */
export async function expenseCardBind(checkout: Checkout, account: string, password: string) {
  const fields = { account: account.trim(), password: password.trim() }
  const missing = !fields.account ? '请填写消费卡账号' : !fields.password ? '请填写消费卡密码' : ''
  if (missing) void showToast({ title: missing })
  if (missing) return false
  const reply = await answerToTap(getData(apiTable.user.exchange_consume_card, 'POST', fields))
  if (reply?.code === 1) void showToast({ title: reply.msg ?? '' })
  if (reply?.code !== 0) return false
  // Binding a card again replaces its former entry instead of adding a second one.
  checkout.boundCards = [reply.data, ...checkout.boundCards.filter(({ id }) => !sameId(id, reply.data.id))]
  checkout.check_expense_card = reply.data
  void showToast({ title: '绑定成功' })
  updatePrice(checkout)
  return true
}
