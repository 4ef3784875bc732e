import type { PageEntry } from '@/platform/pages'

/** What the app knows from the first moment: the page that opens at launch, then the tabs. */
export const firstPages: PageEntry[] = [
  { path: 'pages/startPage/index', ownHeader: true },
  { path: 'pages/index/index', ownHeader: true, pullDown: true, tab: true, ownOptions: ['distribution_flag'], window: { scrollIndicator: 'none' } },
  { path: 'pages/cat/cat', ownHeader: true, pullDown: true, tab: true, window: { scrollIndicator: 'none' } },
  { path: 'pages/healthScience/healthScience', ownHeader: true, pullDown: true, tab: true },
  { path: 'pages/jhDouYin/index', ownHeader: true, tab: true, native: true, window: { backgroundColor: '#000000', navigationBarTextStyle: 'white', bounce: 'none' } },
  { path: 'pages/cart/cart', ownHeader: true, pullDown: true, tab: true, window: { scrollIndicator: 'none' } },
  { path: 'pages/user/user', ownHeader: true, pullDown: true, tab: true, window: { scrollIndicator: 'none' } },
]
