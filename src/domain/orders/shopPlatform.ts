import { launchMiniProgram } from '@/domain/links/miniPrograms'
import { getStore } from '@/domain/shop/shopSettings'
import { showModal } from '@/platform/modal'

/** Orders placed in the shop platform's own mini program are handled there. */
export async function goYouZan() {
  const agreed = await showModal({
    title: '提示',
    content: '该笔为【霁禾健康】微信小程序订单,请前往小程序内操作',
    confirmText: '打开小程序',
  })
  const shop = agreed ? await getStore() : undefined
  if (shop) await launchMiniProgram(shop.original_id, 'packages/trade/order/list/index')
}
