import type { PageEntry } from '@/platform/pages'

export const corePages: PageEntry[] = [
  { path: 'pages/startPage/index', ownHeader: true },
  { path: 'pages/lumoraWebview/lumoraWebview', title: '' },
  { path: 'pages/article-detail/article-detail', pullDown: true },
  { path: 'pages/web_view/web_view', ownHeader: true },
]
