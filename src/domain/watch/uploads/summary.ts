/*
 * Keeps the counts of the health summary in a shared ref and in storage, so that the last known
 * ones are there before the server answers. `fetchHealthSummary` asks the server, has
 * `parseHealthSummary` fill the gaps, and hands the result to `keepSummary`, which writes to both
 * places. A lost, refused or empty reply leaves the former counts as they are.
 */
import { shallowRef } from 'vue'
import type { HealthCounts } from '@contract/records/watch'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { getStorage, removeStorage, setStorage } from '@/platform/storage'
import { loginStore } from '@/store/login'

/** How many indicators the server has judged, and how many of them need attention. */
export interface SummaryCounts {
  total: number
  steady: number
  warning: number
}

const SUMMARY = 'bt_health_summary'

function storedSummary(): SummaryCounts | null {
  const { total, steady, warning } = getStorage<Partial<SummaryCounts>>(SUMMARY) || {}
  // The total decides whether anything counts as stored. A total of 0 does.
  return total === undefined || total === null ? null : { total, steady: steady ?? 0, warning: warning ?? 0 }
}

export const apiSummary = shallowRef(storedSummary())

/** Another user has other counts, a visitor none. */
export const reloadSummary = () => void (apiSummary.value = loginStore.userId ? storedSummary() : null)

export function keepSummary(counts: SummaryCounts) {
  apiSummary.value = counts
  setStorage(SUMMARY, { ...counts, ts: Date.now() })
}

export function forgetSummary() {
  apiSummary.value = null
  removeStorage(SUMMARY)
}

const countOf = (value: unknown) => {
  // `Number(null)` and `Number('')` are 0, so a missing count would pass for a real one without
  // this check.
  const count = value === null || value === undefined || value === '' ? NaN : Number(value)
  return Number.isNaN(count) ? undefined : count
}

/** Counts that are missing follow from the others; undefined when all are. */
export function parseHealthSummary(data: Partial<HealthCounts> | null | undefined): SummaryCounts | undefined {
  const told = countOf(data?.indicator_total)
  const normal = countOf(data?.indicator_status_normal_count)
  const abnormal = countOf(data?.indicator_status_abnormal_count)
  if (told === undefined && normal === undefined && abnormal === undefined) return undefined
  const total = told ?? (normal ?? 0) + (abnormal ?? 0)
  // With a total of 10 and 3 abnormal, 7 are steady. The lower bound of 0 holds when more are
  // abnormal than the total says.
  return { total, steady: normal ?? Math.max(total - (abnormal ?? 0), 0), warning: abnormal ?? 0 }
}

export async function fetchHealthSummary() {
  const token = getStorage('ACCESS_TOKEN')
  const reply = await unlessLost(getData(apiTable.watch.health_summary, 'GET'))
  const counts = reply?.code === 0 && parseHealthSummary(reply.data)
  // The token is compared with the one from before the request, so an answer that comes after a
  // change of login is not kept for the next user.
  if (counts && token === getStorage('ACCESS_TOKEN')) keepSummary(counts)
}
