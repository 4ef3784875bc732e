/*
 * Describes an article page and two that name `url` in `ownOptions`, each with a site path as its
 * sample.
 */
import type { PageEntry } from '@/platform/pages'

export const corePages: PageEntry[] = [
  { path: 'pages/lumoraWebview/lumoraWebview', title: '', ownOptions: ['url'], sample: '?type=4&url=/site/#/push-privacy' },
  { path: 'pages/article-detail/article-detail', pullDown: true, sample: '?id=about_privacy' },
  { path: 'pages/web_view/web_view', ownHeader: true, ownOptions: ['url'], sample: '?url="/site/#/hosted-tools"' },
]
