/*
 * Describes the calls of a merchant's shop, both as customers see it and as its owner runs it.
 * Under `mch/`, `default` and `index` serve the shop front, following and applications, while
 * `user`, `goods` and `order` serve the owner's funds, stock and sales. The function only binds
 * paths to types through the given `api`.
 */
import type { ShopCategory, ShopCategoryGoods, ShopFront, ShopGoodsPage, ShopIntroduction } from '../../records/shopFront'
import type { MerchantFormItem, MerchantLevel, MyShop } from '../../records/merchant'
import type { Amount } from '../../records/goods'
import type {
  MchAccount,
  MchCashPreview,
  MchLedgerRow,
  MchMonthFigures,
  MchSettlement,
  MchWithdrawal,
} from '../../records/merchantFunds'
import type { MchGoodsEntry, MchOrderDetail, MchOrderRow, MchRefundDetail } from '../../records/merchantTrade'
import type { Bases } from '../endpoint'

/**
 * `delete` is valid as a property name but is a reserved word, so destructuring it needs another
 * local name. The application has two steps with separate paths: `apply` reads the merchant levels
 * and `submit` sends to `apply-submit`. Likewise `order` is the list and `send_detail` the single
 * order. `paymoney` declares null data, with its optional `res` in the second type argument.
 */
export const shop = ({ api }: Bases) => ({
  introduce: api<ShopIntroduction>('mch/default/introduce'),
  mch_message: api<MerchantFormItem[]>('mch/default/mch-message'),
  mch_mobile: api<{ mobile: string }>('mch/default/mch-mobile'),
  shop_follow: api<null>('mch/index/shop-follow'),
  un_follow: api<null>('mch/index/un-follow'),
  apply: api<{ mch_common_cat_list: MerchantLevel[] }>('mch/index/apply'),
  /** A `code` above 0 is the state of the application for a shop. */
  myshop: api<MyShop>('mch/user/myshop'),
  account: api<MchAccount>('mch/user/account'),
  account_log: api<{ list: MchLedgerRow[]; page_count: number }>('mch/user/account-log'),
  cash_log: api<{ list: MchWithdrawal[]; page_count: number }>('mch/user/cash-log'),
  cash_preview: api<MchCashPreview>('mch/user/cash-preview'),
  cash: api('mch/user/cash'),
  shop_qrcode: api<{ qrcode_pic: string }>('mch/user/shop-qrcode'),
  set_status: api('mch/goods/set-status'),
  delete: api('mch/goods/delete'),
  send: api('mch/order/send'),
  refund_detail: api<MchRefundDetail>('mch/order/refund-detail'),
  edit_price: api('mch/order/edit-price'),
  shop_index: api<ShopFront>('mch/default/index'),
  all_goods: api<ShopGoodsPage>('mch/default/search'),
  shop_classify: api<{ list: ShopCategory[] }>('mch/default/mch-cat'),
  classify_list: api<ShopCategoryGoods>('mch/default/mch-cat-goods'),
  submit: api('mch/index/apply-submit'),
  goods: api<{ list: MchGoodsEntry[]; page_count: number }>('mch/goods/list'),
  order: api<{ list: MchOrderRow[]; page_count: number }>('mch/order/list'),
  send_detail: api<MchOrderDetail>('mch/order/detail'),
  paymoney: api<null, { res?: string }>('mch/user/pay-money'),
  mchmoney: api<Amount>('mch/user/mch-money'),
  asettle_log: api<{ list: MchSettlement[]; page_count: number }>('mch/user/settle-log'),
  tongji: api<MchMonthFigures>('mch/user/tongji-month-data'),
})
