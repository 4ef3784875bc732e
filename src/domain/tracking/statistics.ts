import { apiTable } from '@/domain/server/apiTable'
import { report } from '@/domain/server/request'
import { pageBelow, topPage } from '@/platform/pages'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { pageText } from './pageText'
import type { LeftPage, PageView, TrackingEvent } from './trackingEvent'
import { trackingReport } from './trackingReport'

const RECORD = 'dataTrackingParams'
/** Set once the user has been reported as idle, until the next touch or page. */
const IDLE = 'noOperationFlag'
const SETTLE_TIME = 500
const IDLE_TIME = 60_000
const HEALTH_VIDEO = '健康科普-视频'

type Timer = ReturnType<typeof setTimeout>

/** A page that has just come up; left at once, it was not looked at. */
let arriving: { view: PageView; timer: Timer } | undefined
let noopTimer: Timer | undefined

const currentView = () => arriving?.view ?? (getStorage<PageView>(RECORD) || undefined)

const send = (view: PageView | LeftPage) =>
  void report(apiTable.statistics.statistics_data, 'POST', trackingReport(view))

/** Begins the record of the page that now shows. */
export function getRoute(view: PageView) {
  const page = topPage()
  const below = pageBelow()
  if (!page) return
  // A page that only looks again goes on with the same view.
  if (view.web_url && view.web_url === currentView()?.web_url) return
  if (view.scene) setStorage('SCENE', view.scene)
  const web_url = pageText(page)
  const isTopic = page.route.includes('pages/specialTopic/specialTopic') && !web_url.includes('type=advertisement')
  Object.assign(view, {
    join_time: Date.now(),
    web_url,
    special_url: isTopic ? web_url : undefined,
    source_url: below && pageText(below),
  })
  stopArriving()
  const timer = setTimeout(() => {
    arriving = undefined
    setStorage(RECORD, view)
  }, SETTLE_TIME)
  arriving = { view, timer }
  removeStorage(IDLE)
  clearNoopTimer()
  startNoopTimer()
}

/** For what a page learns of itself only after it has loaded. */
export function addToView(view: PageView, fields: TrackingEvent) {
  Object.assign(view, fields)
  const stored = getStorage<PageView>(RECORD)
  if (stored && stored.web_url === view.web_url) setStorage(RECORD, { ...stored, ...fields })
}

/** For a page that reports nothing itself: the next report tells of what it shows. */
export const leaveToNextReport = (view: PageView) => setStorage(RECORD, view)

/** For what happens to the user while he looks at any page, such as a login. */
export function addToPresentView(fields: TrackingEvent) {
  if (arriving) Object.assign(arriving.view, fields)
  const stored = getStorage<PageView>(RECORD)
  if (stored) setStorage(RECORD, { ...stored, ...fields })
}

function stopArriving() {
  clearTimeout(arriving?.timer)
  arriving = undefined
}

/**
 * Without an argument reports that the page is left, with "no-operation" that nobody touches it,
 * with an event that the user did something on it.
 */
export function publicPage(event?: TrackingEvent | 'no-operation') {
  if (event === 'no-operation') reportIdle()
  else if (!event || event.scene === HEALTH_VIDEO) reportLeft(event)
  else reportEvent(event)
}

function reportLeft(own?: PageView) {
  clearNoopTimer()
  stopArriving()
  const stored = getStorage<PageView>(RECORD)
  const wasIdle = getStorage(IDLE)
  removeStorage(RECORD)
  removeStorage(IDLE)
  if (!stored || wasIdle) return
  const view = own ?? stored
  const leave_time = Date.now()
  send({ ...view, leave_time, duration: formatTimeDifference(view.join_time ?? leave_time, leave_time) })
}

function reportIdle() {
  const view = currentView()
  if (!view?.join_time) return
  send({ ...view, leave_time: view.join_time + IDLE_TIME, duration: IDLE_TIME / 1000 })
}

function reportEvent(event: TrackingEvent) {
  const { web_url, source_url, special_url } = currentView() ?? {}
  send({ ...event, web_url, source_url, special_url, keyword: getStorage<string>('search') })
}

/** A touch after an idle report begins a new view of the same page; other touches change nothing. */
export function startNoopTimer() {
  if (noopTimer !== undefined) return
  const view = currentView()
  if (!view?.join_time) return
  if (getStorage(IDLE)) {
    view.join_time = Date.now()
    setStorage(RECORD, view)
    removeStorage(IDLE)
  }
  noopTimer = setTimeout(
    () => {
      noopTimer = undefined
      publicPage('no-operation')
      setStorage(IDLE, true)
    },
    view.join_time + IDLE_TIME - Date.now(),
  )
}

function clearNoopTimer() {
  clearTimeout(noopTimer)
  noopTimer = undefined
}

/** Whole seconds between two times in ms. */
const formatTimeDifference = (one: number, other: number) => Math.floor(Math.abs(other - one) / 1000)
