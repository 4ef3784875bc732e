import { computed } from 'vue'
import { webService } from '@/domain/customerService/webService'
import { createLoader } from '@/domain/loading/loader'
import { apiTable } from '@/domain/server/apiTable'
import { getData, getData_silent } from '@/domain/server/request'
import { unlessLost } from '@/domain/server/unlessLost'
import { makePhoneCall } from '@/platform/dialler'
import { showToast } from '@/platform/toast'
import { oneAtATime } from '@/utils/oneAtATime'

/** How a shop's customers reach it. */
export function useShopContact(mch_id: string) {
  const service = createLoader({
    ask: () => getData_silent(apiTable.customer_service, 'GET', { mch_id }),
    // A shop without the service has an empty link.
    read: ({ customer_service }) => ({ customer_service }),
  })
  void service.load()

  return {
    customer_service: computed(() => service.record?.customer_service ?? ''),
    webService: () => webService(service.record ?? {}, 'mch'),
    getmodeli: oneAtATime(async () => {
      const reply = await unlessLost(getData(apiTable.shop.mch_mobile, 'GET', { mch_id }))
      const mobile = reply?.code === 0 && reply.data?.mobile
      if (mobile) await makePhoneCall(mobile).catch((failure: unknown) => console.info('The call did not come about', failure))
      else if (reply) void showToast({ title: reply.msg || '店铺没有留下电话' })
    }),
  }
}
