/*
 * Describes the distributor's calls: joining, applying, team, orders and withdrawals, all under
 * `share/`.
 */
import type {
  CashDetail,
  DistributionCentreInfo,
  DistributionOrderItem,
  DistributorApplication,
  PromotionCode,
  TeamMemberItem,
  WithdrawInfo,
} from '../../records/distribution'
import type { Bases } from '../endpoint'

/**
 * The `my` keys do not repeat their paths: `myshare` goes to `get-info` and `mydetail` to
 * `cash-detail`. Only `myorder` and `myteam` declare `page_count`.
 */
export const share = ({ api }: Bases) => ({
  /** 2 = anybody may distribute without applying. */
  index: api<{ share_condition: number }>('share/index'),
  join: api('share/join'),
  check: api<DistributorApplication>('share/check'),
  bind_parent: api('share/bind-parent'),
  get_price: api<WithdrawInfo>('share/get-price'),
  apply: api('share/apply'),
  withdraw: api('share/withdraw'),
  myshare: api<DistributionCentreInfo>('share/get-info'),
  myorder: api<{ list: DistributionOrderItem[]; page_count: number }>('share/get-order'),
  myteam: api<{ list: TeamMemberItem[]; page_count: number }>('share/get-team'),
  mydetail: api<CashDetail>('share/cash-detail'),
  myqrcode: api<PromotionCode>('share/get-qrcode'),
})
