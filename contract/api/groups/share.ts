import type { Bases } from '../endpoint'

export const share = ({ api }: Bases) => ({
  /** 2 = anybody may distribute without applying. */
  index: api<{ share_condition: number }>('share/index'),
  join: api('share/join'),
  check: api('share/check'),
  bind_parent: api('share/bind-parent'),
  get_price: api('share/get-price'),
  apply: api('share/apply'),
  myshare: api('share/get-info'),
  myorder: api('share/get-order'),
  myteam: api('share/get-team'),
  mydetail: api('share/cash-detail'),
  myqrcode: api('share/get-qrcode'),
})
