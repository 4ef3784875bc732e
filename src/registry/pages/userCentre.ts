import type { PageEntry } from '@/platform/pages'

export const userCentrePages: PageEntry[] = [
  { path: 'pages/user/user', ownHeader: true, pullDown: true, tab: true, window: { scrollIndicator: 'none' } },
  { path: 'pages/card/card', title: '卡券', pullDown: true },
  { path: 'pages/evaluate/evaluate', title: '评价', pullDown: true },
  { path: 'pages/seasonPass/seasonPass', title: '优惠套餐' },
  { path: 'pages/plusMember/plusMember', title: 'PLUS会员', ownHeader: true, pullDown: true, window: { navigationBarTextStyle: 'white', navigationBarBackgroundColor: '#1C1D17' } },
  { path: 'pages/plusMember/success/success', title: '会员购买成功' },
  { path: 'pages/balance/balance', title: '余额', pullDown: true },
  { path: 'pages/balance/detail/detail', title: '明细', pullDown: true },
  { path: 'pages/coupon/coupon', title: '优惠券', pullDown: true },
  { path: 'pages/coupon/goods/goods', ownHeader: true, pullDown: true },
  { path: 'pages/favorite/favorite', title: '收藏', pullDown: true },
  { path: 'pages/coupon-list/coupon-list', ownHeader: true, pullDown: true },
  { path: 'pages/comment/comment', title: '评论', pullDown: true },
  { path: 'pages/myPrize/myPrize', title: '我的奖品', pullDown: true },
  { path: 'promotion/new_features/helpFeedback/index/index', title: '帮助与反馈' },
  { path: 'promotion/new_features/helpFeedback/feedback/feedback', title: '', ownHeader: true },
  { path: 'promotion/new_features/helpFeedback/question/question', title: '' },
  { path: 'pages/browsingHistory/browsingHistory', ownHeader: true, pullDown: true },
]
