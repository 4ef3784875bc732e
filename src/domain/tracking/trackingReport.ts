/*
 * Turns a page view or an event into the flat record that statistics.ts posts. Two lists of names
 * decide what an absent field becomes: empty text for the first, 0 for the second. The remaining
 * fields are set one by one, partly from storage; the stored user's id goes before one in the
 * view.
 */
import { getStorage } from '@/platform/storage'
import { storedUser } from '@/domain/session/user'
import type { LeftPage, PageView } from './trackingEvent'

const texts = [
  'mch_id',
  'order_type',
  'order_id',
  'goods_id',
  'goods_type',
  'cat_id',
  'brand_id',
  'click_name',
  'jump_url',
  'coupon_id',
  'face_id',
  'special_url',
  'web_url',
  'source_url',
  'article_id',
  'keyword',
] as const

/**
 * Filled with `||`, so an empty string becomes 0 as well, while the text '0' stays text.
 */
const flags = [
  'user_type',
  'is_cart',
  'is_keyword_result',
  'is_login',
  'is_order',
  'is_share_web',
  'is_keyword',
  'share_type',
] as const

const TOPIC_PAGE = 'pages/healthScience/topicDetail/topicDetail'

/** What the server is told of a page view or an event. */
export function trackingReport(view: PageView | LeftPage) {
  const concernsTopic = [view.web_url, view.source_url].some((text) => text?.includes(TOPIC_PAGE))
  // An event has no `leave_time`; spreading the resulting false adds neither time to the report.
  return {
    ...Object.fromEntries(texts.map((name) => [name, view[name] ?? ''])),
    ...Object.fromEntries(flags.map((name) => [name, view[name] || 0])),
    user_id: storedUser()?.id ?? view.user_id ?? '',
    scene: view.scene || getStorage<string>('SCENE'),
    web_title: view.title ?? '',
    type: view.type || 1,
    template_type: view.template_type || '0',
    topic_id: concernsTopic ? getStorage<string | number>('topicId') : '',
    duration: 'duration' in view ? view.duration : '',
    ...('leave_time' in view && { jointime: view.join_time, leavetime: view.leave_time }),
  }
}
