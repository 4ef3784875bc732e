/*
 * Joins the routes of signing in, the mall, exchanges and coupons into one domain, and adds the
 * list of a user's points entries.
 */
import { api } from '../api'
import { momentOf } from '../days'
import type { Domain } from '../domain'
import { points } from '../funds/accounts'
import { isInTab } from '../funds/ledgerTabs'
import { pageOf } from '../paging'
import { guarded } from '../serve'
import { couponExchange } from './coupons'
import { exchanging } from './exchanging'
import { mall } from './mall'
import { signingIn } from './signIn'

const ROWS = 20

export const pointsMall: Domain = {
  routes: [
    ...signingIn,
    ...mall,
    ...exchanging,
    ...couponExchange,
    guarded(api.integralmall.integral_detail, ({ world, user, query }) => {
      // Filtered before paging, so `page_count` fits the chosen tab.
      const entries = points.entries(world, user.id).filter(isInTab(query.number('status')))
      const { list, page_count } = pageOf(entries, query, ROWS)
      // Gains are given a plus sign, while losses bring their own minus: 10 becomes +10 and -500
      // stays -500.
      return {
        list: list.map(({ id, at, amount, content }) => ({
          id,
          content_1: content,
          addtime: momentOf(at),
          integral: amount > 0 ? `+${amount}` : String(amount),
        })),
        page_count,
      }
    }),
  ],
}
