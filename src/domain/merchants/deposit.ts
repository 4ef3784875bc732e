import { LOGIN_ENDED } from '@contract/api/endpoint'
import { answerToTap } from '@/domain/server/answerToTap'
import { apiTable } from '@/domain/server/apiTable'
import { getData } from '@/domain/server/request'
import { redirectTo, switchTab, topPage } from '@/platform/pages'
import { requestPayment } from '@/platform/payment'
import { oneAtATime } from '@/utils/oneAtATime'
import { tell } from '@/utils/tell'
import { myShopLink } from './myShopLink'

/** Whatever keeps the server from taking a deposit, such as one that it has booked already, My shop shows how things stand. */
export const payDeposit = oneAtATime(async (mch_type: string) => {
  const page = topPage()
  const reply = await answerToTap(getData(apiTable.shop.paymoney, 'GET', { mch_type, pay_type: 'WECHAT_PAY' }))
  if (!reply || reply.code === LOGIN_ENDED) return
  if (!reply.res) {
    await tell(reply.msg || '暂时无法缴纳，请稍后再试')
    return void (topPage() === page && redirectTo(myShopLink(mch_type)))
  }
  const result = await requestPayment({ provider: 'wxpay', orderInfo: reply.res }).catch(() => 'cancelled')
  if (result !== 'paid') return void tell('支付未完成')
  void tell('支付完成')
  await switchTab('/pages/user/user')
})
