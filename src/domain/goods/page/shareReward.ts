/*
 * Asks the server for coupons after a share and keeps them in one shallow state, next to the flag
 * that shows them. `shareSend` replaces the list and sets the flag from it; `shareSendHide` lowers
 * the flag but leaves the list.
 */
import type { ShareReward } from '@contract/records/offeredCoupon'
import { shallowReactive } from 'vue'
import { foundIn } from '@/domain/loading/found'
import { onOtherViewer } from '@/domain/loading/onOtherViewer'
import { apiTable } from '@/domain/server/apiTable'
import { forAsker } from '@/domain/server/forAsker'
import { getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'

/** Coupons that the shop gives to whoever has shared a goods. */
export function createShareReward() {
  const state = shallowReactive({ share_send_type: false, share_send_list: [] as ShareReward[] })
  const shareSendHide = () => void (state.share_send_type = false)
  onOtherViewer(shareSendHide)

  return {
    state,
    async shareSend() {
      const reply = await forAsker(unlessLost(getData_silent(apiTable.coupon.share_send, 'GET')))
      state.share_send_list = foundIn(reply)?.list ?? []
      // A reply without a list has become an empty one by now, so the flag stays down.
      state.share_send_type = state.share_send_list.length > 0
    },
    shareSendHide,
  }
}
