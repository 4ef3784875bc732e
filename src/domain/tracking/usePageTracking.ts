import { onHide, onShow, onUnload, usePage } from '@/platform/pages'
import { addToView, getRoute, publicPage } from './statistics'
import type { PageView, TrackingEvent } from './trackingEvent'

/** Reports each view of the page. What the page learns later, such as its article's id, it hands to the answer. */
export function usePageTracking(page: TrackingEvent & { scene: string }) {
  const dataTrackingParams: PageView = { ...page }
  const shownPage = usePage()
  onShow(() => getRoute(dataTrackingParams))
  onHide(() => publicPage())
  // A hidden page was reported when it was left; what shows now may be another one.
  onUnload(() => void (shownPage.shown && publicPage()))
  return (fields: TrackingEvent) => addToView(dataTrackingParams, fields)
}
