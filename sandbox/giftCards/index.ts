/*
 * Serves the card pages: reading a secret from a photo, activating it, listing cards and gifts,
 * and showing the goods of a pick-up card. The cards and their rules of use live in `cards`; here
 * the results become records, with fen turned into yuan and times into text. The one state kept
 * here is `untold`, which the act raises and `cardRecharge` reports and clears.
 */
import { CardKind, CardUse, type CardSecretRecord } from '../../contract/records/giftCard'
import { api } from '../api'
import { onSaleAmong } from '../catalogue/addedGoods'
import { fromPrice } from '../catalogue/prices'
import { momentOf } from '../days'
import type { Domain } from '../domain'
import { giftCard } from '../funds/accounts'
import { act } from '../levers'
import { yuan } from '../money'
import { pageOf } from '../paging'
import { guarded, refuse, serve } from '../serve'
import { userSlice, type World } from '../world'
import {
  activate,
  endOf,
  findLibrary,
  give,
  giftCardsOf,
  giftsOf,
  isOver,
  pickUpCardsOf,
  printed,
  type GiftCard,
  type PickUpCard,
} from './cards'
import { cardRules } from './data'
import { readSecret } from './readSecret'

const ROWS = 10
const UNTIL = 2

/** In fen: what was given to the user and he has not been told of yet. */
const reward = userSlice(() => ({ untold: 0 }))

const useNames = { [CardUse.Open]: '未兑换', [CardUse.Exchanged]: '已兑换', [CardUse.Expired]: '已过期' }

function pickUpRecord(world: World, card: PickUpCard, at: number): CardSecretRecord {
  const end = endOf(card)
  // Exchanged goes before expired, so a card that was used in time keeps that label after its end.
  const use_type = card.orderId ? CardUse.Exchanged : isOver(world, card) ? CardUse.Expired : CardUse.Open
  // A card with an end has `period_validity` 2 and an `end_time`; one without has 1 and no time.
  return {
    card_secret: printed(card.secret),
    activate_time: momentOf(at),
    library_id: card.library.id,
    use_type,
    use_desc: useNames[use_type],
    period_validity: end ? UNTIL : 1,
    end_time: end ? momentOf(end) : '',
    order_id: card.orderId ?? 0,
  }
}

const linkOf = ({ link }: GiftCard) => (link ? { open_type: 'navigate', url: link } : null)

function giftRecords(world: World, userId: number): CardSecretRecord[] {
  const cards = giftCardsOf(world, userId).map(({ card, at }) => {
    return { at, card_secret: printed(card.secret), recharge_type: 0, amount: card.amount, redirect_data: linkOf(card) }
  })
  // A gift has no secret, so a label takes its place; `recharge_type` 1 tells it from a card.
  const gifts = giftsOf(world, userId).map(({ amount, at }) => ({ at, card_secret: '活动赠送', recharge_type: 1, amount }))
  // `at` stays a number until the two lists are merged and sorted, and only then gives way to the
  // written time.
  return [...cards, ...gifts]
    .sort((one, other) => other.at - one.at)
    .map(({ at, amount, ...record }) => ({ ...record, activate_time: momentOf(at), amount: yuan(amount) }))
}

export const giftCards: Domain = {
  routes: [
    serve(api.giftCard.descDetail, () => ({ value: cardRules })),
    serve(api.giftCard.scanCodeOpen, () => true),
    guarded(api.giftCard.recognition, async ({ files }) => {
      const photo = files.get('image') ?? refuse('请先拍下卡密')
      // The photo only yields the text; activating the card takes a request of its own.
      return { words: (await readSecret(photo)) ?? refuse('没有识别到卡密，请对准卡密重拍') }
    }),
    guarded(api.giftCard.cardActivate, ({ world, user, body }) => {
      const card = activate(world, user.id, body.text('card_secret'))
      const card_secret = printed(card.secret)
      // Only pick-up cards have a `library`, which tells the two kinds apart. For a gift card the
      // amount is already in the balance by now.
      if ('library' in card) return { type: CardKind.PickUp, library_id: card.library.id, card_secret }
      return { type: CardKind.Gift, library_id: 0, card_secret, amount: yuan(card.amount), redirect_data: linkOf(card) }
    }),
    guarded(api.giftCard.cardSecretList, ({ world, user, query }) => {
      // Any type other than `CardKind.PickUp` gets the gift cards and gifts; the balance goes with
      // both lists.
      const cards =
        query.number('type') === CardKind.PickUp
          ? pickUpCardsOf(world, user.id).map(({ card, at }) => pickUpRecord(world, card, at))
          : giftRecords(world, user.id)
      return { gift_card_amount: yuan(giftCard.balance(world, user.id)), ...pageOf(cards, query, query.number('limit', ROWS)) }
    }),
    guarded(api.giftCard.cardSecretGoodsList, ({ world, query }) => {
      // Asked for one id at a time, so that `hasPostage` stays with its goods. Ids that yield
      // nothing drop out before the paging, so `page_count` leaves them out.
      const offered = findLibrary(query.number('library_id')).goods.flatMap(({ id, hasPostage }) =>
        onSaleAmong(world, [id]).map((goods) => ({ goods, hasPostage })),
      )
      const { list, page_count } = pageOf(offered, query, query.number('limit', ROWS))
      return {
        list: list.map(({ goods, hasPostage }) => ({
          goods_id: goods.id,
          cover_pic: goods.pictures[0],
          name: goods.title,
          subtitle: goods.family.helps,
          price: yuan(fromPrice(goods)),
          is_have_postage: hasPostage ? 1 : 0,
        })),
        page_count,
      }
    }),
    guarded(api.giftCard.cardRecharge, ({ world, user }) => {
      const mine = reward(world, user.id)
      if (!mine.untold) refuse('暂无礼品卡奖励')
      // Read before it is cleared. Nothing is booked here, because `give` has already done that; a
      // second request finds nothing untold and is refused.
      const amount = yuan(mine.untold)
      mine.untold = 0
      return { amount }
    }),
  ],
  acts: [
    act('reward-gift-card', '赠送礼品卡余额', (world, { user_id, amount = '50' }) => {
      // The act takes yuan, the books keep fen: "50" becomes 5000. Two such gifts before the user
      // asks are told as one sum of 100 yuan.
      const given = Number(amount) * 100
      give(world, Number(user_id), given)
      reward(world, Number(user_id)).untold += given
    }),
  ],
}
