/*
 * Describes four pages, which all set `ownHeader` and have neither a title nor a sample query.
 */
import type { PageEntry } from '@/platform/pages'

export const watchPages: PageEntry[] = [
  { path: 'pages/bluetooth/index', ownHeader: true },
  { path: 'pages/bluetooth/myDevice', ownHeader: true },
  { path: 'pages/bluetooth/healthDashboard', ownHeader: true },
  { path: 'pages/healthData/healthData', ownHeader: true, window: { scrollIndicator: 'none' } },
]
