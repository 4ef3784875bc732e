/*
 * Offers a shop's two ways of contact: online service and telephone. The service link is loaded as
 * soon as this is set up, so the button usually has it at hand, while the number is asked for only
 * on a tap.
 */
import { computed } from 'vue'
import { webService } from '@/domain/customerService/webService'
import { createLoader } from '@/domain/loading/loader'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData, getData_silent } from '@/domain/server/request'
import { makePhoneCall } from '@/platform/dialler'
import { showToast } from '@/platform/toast'
import { waitVisibly } from '@/platform/waiting'
import { oneAtATime } from '@/utils/oneAtATime'

/** How a shop's customers reach it. */
export function useShopContact(mch_id: string) {
  const service = createLoader({
    ask: () => getData_silent(apiTable.customer_service, 'GET', { mch_id }),
    // A shop without the service has an empty link.
    read: ({ customer_service }) => ({ customer_service }),
  })
  void service.load()

  const customer_service = computed(() => service.record?.customer_service ?? '')

  return {
    customer_service,
    /** One page has the button whether or not the shop answers. */
    webService: oneAtATime(async () => {
      // An empty link may mean that the first load failed or is still under way, so the tap waits
      // for a load before it says that there is no service.
      if (!customer_service.value) await waitVisibly(service.load())
      if (customer_service.value) await webService({ customer_service: customer_service.value }, 'mch')
      else void showToast({ title: '店铺暂时没有在线客服' })
    }),
    getmodeli: oneAtATime(async () => {
      const reply = await answerToTap(getData(apiTable.shop.mch_mobile, 'GET', { mch_id }))
      const mobile = reply?.code === 0 && reply.data?.mobile
      // A call that does not come about is only logged. A lost reply shows nothing here.
      if (mobile) await makePhoneCall(mobile).catch((failure: unknown) => console.info('The call did not come about', failure))
      else if (reply) void showToast({ title: reply.msg || '店铺没有留下电话' })
    }),
  }
}
