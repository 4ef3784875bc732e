/*
 * Answers the pages of the points mall: banners and categories, the paged list, one exchange in
 * full, and the user's own balance, sign-in and coupons. Only the last needs a user and is
 * `guarded`; the others read nothing but the world and the query.
 */
import type { AdSlide } from '../../contract/records/userCentre'
import { api } from '../api'
import { findGoods } from '../catalogue/goods'
import { points } from '../funds/accounts'
import { pageOf } from '../paging'
import { banner } from '../pictures/scenes'
import { guarded, serve } from '../serve'
import { categories, exchangedCoupons } from './data'
import { exchangeRecord, exchangesIn, findExchange, listedExchange } from './goods'
import { signedInToday } from './signIn'

const PAGE = 10

/**
 * Runs on loading, so every id passed in must be in the catalogue.
 */
const looksOf = (...ids: number[]) => ids.map((id) => findGoods(id)!.look)

/**
 * The goods linked here must stay in `exchanged`, or the banner leads to a refusal. The 7 days and
 * 50 points in the subtitle repeat the rules of signing in and have to change with them.
 */
const banners: AdSlide[] = [
  {
    page_name: '积分兑好礼',
    url: '/pages/integral/goods/goods?id=4016',
    pic_url: banner({ title: '积分兑好礼', subtitle: '一积分当一分钱花', tone: 'amber', products: looksOf(4016, 6019) }),
  },
  {
    page_name: '每日签到',
    url: '/pages/integral-mall/register/index',
    pic_url: banner({ title: '天天签到领积分', subtitle: '连签7天多得50积分', tone: 'leaf', products: looksOf(5033, 5029) }),
  },
]

export const mall = [
  serve(api.integralmall.integral_banner, () => ({ banner_list: banners, cat_list: categories })),
  serve(api.integralmall.integral_list, ({ world, query }) => {
    // Paging comes first, so only the exchanges on the asked page are priced.
    const { list, page_count } = pageOf(exchangesIn(world, query.number('cat_id')), query, PAGE)
    return { list: list.map(listedExchange), page_count }
  }),
  serve(api.integralmall.integral_goods, ({ world, query }) => exchangeRecord(world, findExchange(world, query.number('id')))),
  guarded(api.integralmall.integral, ({ world, user }) => ({
    user: { integral: points.balance(world, user.id) },
    today: signedInToday(world, user.id),
    coupon_list: exchangedCoupons.map(
      ({ id, integral, coupon_type_all, discount_type, discount, sub_price, min_price }) => ({
        id,
        integral,
        coupon_type_all,
        discount_type,
        discount,
        sub_price,
        min_price,
      }),
    ),
  })),
]
