/*
 * Loads an order with its express companies, takes a courier and a tracking number, and sends them
 * to the server. Unless the reply is a clear success, the order is loaded again to see how it
 * stands. After a success the page is left.
 */
import { reactive } from 'vue'
import { createLoader } from '@/domain/loading/loader'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { navigateBack, onShow, usePage } from '@/platform/pages'
import { showToast } from '@/platform/toast'
import { isSet } from '@/utils/flags'
import { oneAtATime } from '@/utils/oneAtATime'

/** Sends what a customer has ordered of the user's own shop on its way. */
export function useShipment() {
  const page = usePage()
  const { order_id } = page.options
  const order = createLoader({ ask: () => getData(apiTable.shop.send_detail, 'GET', { order_id }) })
  onShow(() => void order.load())

  const form = reactive({ courier: undefined as number | undefined, express_no: '' })

  // Gives the message to show, or an empty text if the form may go. An order without express
  // companies needs neither field.
  const wrong = () => {
    if (!order.record?.express_list.length) return ''
    if (form.courier === undefined) return '请选择快递公司'
    return form.express_no.length < 6 ? '请填写正确的快递单号' : ''
  }

  const send = oneAtATime(async () => {
    const title = wrong()
    if (title) return void showToast({ title })
    const { express_no } = form
    // The courier is a place in express_list, not an id, and -1 finds no name.
    const express = order.record?.express_list[form.courier ?? -1]?.name ?? ''
    const reply = await answerToTap(getData(apiTable.shop.send, 'POST', { order_id, express, express_no }))
    if (reply && reply.code !== 0) void showToast({ title: reply.msg ?? '' })
    if (reply?.code !== 0) await order.load()
    // When no answer came, the order just loaded decides: it counts as sent if it can no longer be
    // sent and carries the number typed here.
    const hasArrived = !reply && !isSet(order.record?.can_send) && order.record?.express_no === express_no
    if (reply?.code !== 0 && !hasArrived) return
    await showToast({ title: '发货成功' })
    await navigateBack(1, page)
  })

  return reactive({ order, form, send })
}
