import type { Amount } from '../../records/goods'
import type { SubmittedOrder } from '../../records/payment'
import type { Bases } from '../endpoint'

export const giftCard = ({ api, client }: Bases) => ({
  cardSecretList: api('dedodazi/card-secret-library/card-secret-list'),
  exchangeSubmit: api<SubmittedOrder>('order/exchange-submit'),
  getUser: api('user/get-user'),
  scanCodeOpen: client('system/scan-code-open'),
  recognition: client('card_secret/recognition'),
  cardRecharge: api<{ amount: Amount }>('dedodazi/card-secret-library/activate-gift-card-recharge'),
  cardActivate: api('dedodazi/card-secret-library/activate-card-secret'),
  cardSecretGoodsList: api('dedodazi/card-secret-library/card-secret-library-goods'),
  descDetail: api('dedodazi/card-secret-library/card-secret-desc'),
})
