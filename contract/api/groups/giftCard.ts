/*
 * Names the addresses for gift cards: the wallet, activation, and the exchange for goods. Both
 * address makers are in use.
 */
import type { ActivatedCard, CardWallet, ExchangeGoods } from '../../records/giftCard'
import type { Amount } from '../../records/goods'
import type { SubmittedOrder } from '../../records/payment'
import type { Bases } from '../endpoint'

/**
 * scanCodeOpen answers with the boolean itself, so false in `data` is an answer and not a refusal.
 * cardRecharge and cardActivate are separate addresses with different replies: an amount for the
 * first, an ActivatedCard for the second.
 */
export const giftCard = ({ api, client }: Bases) => ({
  cardSecretList: api<CardWallet>('dedodazi/card-secret-library/card-secret-list'),
  exchangeSubmit: api<SubmittedOrder>('order/exchange-submit'),
  getUser: api('user/get-user'),
  scanCodeOpen: client<boolean>('system/scan-code-open'),
  recognition: client<{ words: string }>('card_secret/recognition'),
  cardRecharge: api<{ amount: Amount }>('dedodazi/card-secret-library/activate-gift-card-recharge'),
  cardActivate: api<ActivatedCard>('dedodazi/card-secret-library/activate-card-secret'),
  cardSecretGoodsList: api<{ list: ExchangeGoods[]; page_count: number }>('dedodazi/card-secret-library/card-secret-library-goods'),
  descDetail: api<{ value: string }>('dedodazi/card-secret-library/card-secret-desc'),
})
