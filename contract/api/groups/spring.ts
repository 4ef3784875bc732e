import type { Bases } from '../endpoint'

export const spring = ({ api }: Bases) => ({
  special: api('patient/special/list'),
  account: api('chunyu/user/syn-login'),
  issue: api('chunyu/problem/list'),
  founder: api('chunyu/problem/create-problem'),
  delectwt: api('chunyu/problem/delete'),
  quesdetail: api('chunyu/problem/detail'),
  inquiry: api('chunyu/problem/create-content'),
  cydetail: api('chunyu/problem/detail'),
})
