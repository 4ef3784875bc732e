import type { Id } from '@contract/records/id'
import { showModal } from '@/platform/modal'
import { navigateTo } from '@/platform/pages'
import { promotionLink } from './kinds'

/** Asks once more, and leads to the order of a bargain at its present price. */
export async function buyBargain(mch_id: Id, bargain_order_id: Id) {
  if (!(await showModal({ title: '提示', content: '是否确认购买？' }))) return
  const mch_list = JSON.stringify([{ mch_id, goods_list: [{ bargain_order_id }] }])
  await navigateTo(promotionLink('bargain', 'orderSubmie', { mch_list }))
}
