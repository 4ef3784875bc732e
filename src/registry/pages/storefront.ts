/*
 * Describes a handful of pages about shops, topics and channels for the registry.
 */
import type { PageEntry } from '@/platform/pages'

/**
 * `specialTopic` is the only entry here with `ownHeader`, and the only one without a `title`.
 */
export const storefrontPages: PageEntry[] = [
  { path: 'pages/shop-detail/shop-detail', title: '门店详情', pullDown: true, sample: '?id=9000', window: { refreshStyle: 'default' } },
  { path: 'pages/specialTopic/specialTopic', ownHeader: true, pullDown: true, sample: '?page_id=2', window: { scrollIndicator: 'none' } },
  { path: 'pages/Internal/videoClassDetail/classDetail', title: '视频课堂', sample: '?id=1' },
  { path: 'pages/Internal/applicationCode/applicationCode', title: '申请邀请码', sample: '?tempid=1&codeid=31&divisionid=7' },
  { path: 'pages/channel/channel', title: '我的霁禾频道' },
]
