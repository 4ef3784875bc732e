import { onHide, onShow, onUnload } from '@/platform/pages'
import { addToView, getRoute, publicPage } from './statistics'
import type { PageView, TrackingEvent } from './trackingEvent'

/** Reports each view of the page. What the page learns later, such as its article's id, it hands to the answer. */
export function usePageTracking(page: TrackingEvent & { scene: string }) {
  const dataTrackingParams: PageView = { ...page }
  onShow(() => getRoute(dataTrackingParams))
  onHide(() => publicPage())
  onUnload(() => publicPage())
  return (fields: TrackingEvent) => addToView(dataTrackingParams, fields)
}
