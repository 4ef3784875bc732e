/*
 * Describes the user's own pages, such as cards, balance, coupons, favourites and feedback, as
 * data that the registry spreads into the full list.
 */
import type { PageEntry } from '@/platform/pages'

/**
 * Each entry has a `title`, `ownHeader` or both; an empty `title` is still a given one, unlike a
 * missing one. The sample of `seasonPass` is a list with one set, 502, at the price "28.80", a
 * string, joining the goods 1001 and 1025. That of `plusMember/success` is a single object
 * instead, under the `item` that its `ownOptions` name.
 */
export const userCentrePages: PageEntry[] = [
  { path: 'pages/card/card', title: '卡券', pullDown: true },
  { path: 'pages/evaluate/evaluate', title: '评价', pullDown: true, sample: '?id=4012' },
  { path: 'pages/seasonPass/seasonPass', title: '优惠套餐', sample: '?goods_parts=[{"goods_parts_id":502,"title":"感冒咳嗽组合","price":"28.80","goods_join":[{"goods_id":1001,"name":"感冒灵颗粒","attr":{"attr_list":[{"attr_group_id":1,"attr_id":101}]}},{"goods_id":1025,"name":"盐酸氨溴索口服溶液","attr":{"attr_list":[{"attr_group_id":1,"attr_id":101}]}}]}]' },
  { path: 'pages/plusMember/plusMember', title: 'PLUS会员', ownHeader: true, pullDown: true, window: { navigationBarTextStyle: 'white', navigationBarBackgroundColor: '#1C1D17' } },
  { path: 'pages/plusMember/success/success', title: '会员购买成功', ownOptions: ['item'], sample: '?item={"id":1,"name":"年度会员","price":"99.00"}' },
  { path: 'pages/balance/balance', title: '余额', pullDown: true },
  { path: 'pages/balance/detail/detail', title: '明细', pullDown: true },
  { path: 'pages/coupon/coupon', title: '优惠券', pullDown: true },
  { path: 'pages/coupon/goods/goods', ownHeader: true, pullDown: true, sample: '?is_gift_card_goods=1' },
  { path: 'pages/favorite/favorite', title: '收藏', pullDown: true },
  { path: 'pages/coupon-list/coupon-list', ownHeader: true, pullDown: true },
  { path: 'pages/comment/comment', title: '评论', pullDown: true, sample: '?id=1001' },
  { path: 'pages/myPrize/myPrize', title: '我的奖品', pullDown: true },
  { path: 'promotion/new_features/helpFeedback/index/index', title: '帮助与反馈' },
  { path: 'promotion/new_features/helpFeedback/feedback/feedback', title: '', ownHeader: true },
  { path: 'promotion/new_features/helpFeedback/question/question', title: '', sample: '?id=101&tit=订单问题' },
  { path: 'pages/browsingHistory/browsingHistory', ownHeader: true, pullDown: true },
]
