/*
 * Asks at each show of the page where the prize wheel may be entered, and keeps the answer in one
 * shared reactive object that starts with both buttons at 0.
 */
import type { WheelEntries } from '@contract/records/lottery'
import { shallowReactive } from 'vue'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { onShow } from '@/platform/pages'
import { showToast } from '@/platform/toast'

/** Where the order list leads to the prize wheel at present. */
export function useWheelEntries() {
  const entries = shallowReactive<WheelEntries>({ top_button: 0, bottom_button: 0, activity_id: '' })
  onShow(async () => {
    const reply = await unlessLost(getData(apiTable.lottery.order_activity, 'GET'))
    // A refusal is told and leaves the earlier entries standing; no reply at all passes silently.
    if (reply?.code === 0) Object.assign(entries, reply.data)
    else if (reply) void showToast({ title: reply.msg ?? '' })
  })
  return entries
}
