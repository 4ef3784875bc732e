/*
 * Loads one after-sale record and lets the buyer report the parcel that brings the goods back. The
 * page binds to a single reactive state, which holds the loaded record, the chosen carrier and the
 * typed parcel number. After a report is sent, the record is loaded again, so the page shows what
 * the server now holds.
 */
import type { Endpoint, Reply } from '@contract/api/endpoint'
import type { AfterSaleRecord } from '@contract/records/afterSale'
import { computed, reactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { usePullToRefresh } from '@/domain/loading/usePullToRefresh'
import { answerToTap } from '@/domain/server/answerToTap'
import { getData } from '@/domain/server/request'
import { onShow, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'

export interface AfterSaleEndpoints {
  refund_detail: Endpoint<Reply<AfterSaleRecord>>
  refund_send: Endpoint
}

/** The after-sale record that the page's link names, new at each show. */
export function useAfterSaleRecord({ refund_detail, refund_send }: AfterSaleEndpoints) {
  // Read once when the page is set up; both loading and sending refer to this id.
  const order_refund_id = usePage().options.id
  const record = createLoader({ ask: () => getData(refund_detail, 'GET', { order_refund_id }) })
  // reactive unwraps the computed values, so state.order_refund is the record itself and follows
  // each load.
  const state = reactive({
    order_refund: computed(() => record.record),
    problem: computed(() => record.problem),
    express_index: undefined as number | undefined,
    express_no: '',
    refundSend: oneAtATime(refundSend),
  })

  /** Tells the shop which parcel brings the goods back. */
  async function refundSend() {
    // With nothing chosen the index becomes -1, which finds no company and leads to the request to
    // choose one; index 0 is a real choice.
    const company = state.order_refund?.express_list[state.express_index ?? -1]
    const { express_no: user_send_express_no } = state
    if (!company) return void showToast({ title: '请选择快递公司' })
    if (!user_send_express_no) return void showToast({ title: '请填写快递单号' })
    // The carrier is sent by its name, not by its place in the list.
    const parcel = { order_refund_id, user_send_express: company.name, user_send_express_no }
    const reply = await answerToTap(getData(refund_send, 'POST', parcel))
    if (reply) void showToast({ title: reply.msg ?? '' })
    // An answer that got lost may have been a yes.
    await record.load()
  }

  onShow(() => void record.load())
  usePullToRefresh(record)

  return state
}
