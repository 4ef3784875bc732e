/*
 * Describes the promoter programme's calls: agreements and articles, promotion figures, orders,
 * customers, and withdrawals. The paths come from three places, `default/`,
 * `national-distribution/` and `distribution/`, so a key's group does not tell its prefix.
 */
import type { ArticleEntry } from '../../records/article'
import type { CashDetail, DistributionOrderItem, WithdrawInfo } from '../../records/distribution'
import type { PromotedGoods, PromoterCheck, PromoterCustomer, PromotionData } from '../../records/promoter'
import type { Bases } from '../endpoint'

/**
 * `CashDetail`, `WithdrawInfo` and `DistributionOrderItem` also type calls in the `share` group,
 * so changing one of them affects both. `my_customer` declares a list without `page_count`, while
 * `promotion_orders` and `promotion_goods` are paged. `goods_commission` goes to
 * `goods-recommend`, not to a path of its own name.
 */
export const national_distribution = ({ api }: Bases) => ({
  /** What has to be signed at the login, beside the shop's ordinary terms. */
  distribution_agreement: api<ArticleEntry[]>('default/distribution-agreement'),
  article_list: api<{ list: ArticleEntry[] }>('default/article-list'),
  /** The rules in words. */
  national_distribution_activity: api<{ activity: string }>('default/national-distribution-activity'),
  promoter_info: api('national-distribution/promoter-info'),
  promotion_data: api<PromotionData>('national-distribution/promotion-data'),
  promotion_orders: api<{ list: DistributionOrderItem[]; page_count: number }>('national-distribution/promotion-orders'),
  cash_detail: api<CashDetail>('national-distribution/cash-detail'),
  get_price: api<WithdrawInfo>('national-distribution/get-price'),
  withdraw: api('national-distribution/withdraw'),
  promotion_goods: api<{ list: PromotedGoods[]; page_count: number }>('national-distribution/promotion-goods'),
  my_customer: api<{ list: PromoterCustomer[] }>('national-distribution/my-customer'),
  check_promoter: api<PromoterCheck>('national-distribution/check-promoter'),
  bind_promoter: api('national-distribution/bind-promoter'),
  national_distribution_rule: api('national-distribution/national-distribution-rule'),
  mch_list: api('distribution/mch-list'),
  mch_data: api('distribution/mch-data'),
  goods_commission: api('national-distribution/goods-recommend'),
})
