/*
 * Describes the pages for finding and opening goods and shops, as one plain list that the registry
 * spreads into its own.
 */
import type { PageEntry } from '@/platform/pages'

/**
 * The search sample sends one word as both `text` and `searchText`, yet `ownOptions` names only
 * `searchText`.
 */
export const catalogPages: PageEntry[] = [
  { path: 'pages/goodsList/goodsList', ownHeader: true, pullDown: true, sample: '?id=1' },
  { path: 'pages/brand/brand', ownHeader: true, pullDown: true, sample: '?id=1' },
  { path: 'pages/search/search', ownHeader: true, pullDown: true, ownOptions: ['searchText'], sample: '?text=感冒&searchText=感冒&type=search' },
  { path: 'pages/store-list/index', ownHeader: true, pullDown: true },
  { path: 'pages/shopStreet/shopStreet', ownHeader: true },
  { path: 'pages/goods/goods', ownHeader: true, pullDown: true, ownOptions: ['card_secret'], sample: '?id=1001' },
]
