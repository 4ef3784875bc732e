/*
 * Plays the staff's side of the chat: the person's message is added at once, and a canned reply
 * follows after 1200 ms.
 */
import { phone } from '../phone'
import { addMessage, hearFromStaff, type ProductDetail } from './conversation'

const THINKING = 1200

/** Unless somebody else has the phone by then. */
function answer(text: string) {
  // Remembered now and compared when the timer fires, so a reply never lands in another user's
  // chat.
  const { userId } = phone.serviceChat
  setTimeout(() => phone.serviceChat.userId === userId && hearFromStaff(text), THINKING)
}

export function ask(text: string) {
  addMessage({ from: 'user', text })
  answer(answerTo(text))
}

export function sendProduct(product: ProductDetail) {
  addMessage({ from: 'user', product })
  answer(`已收到您咨询的“${product.title}”，请问想了解哪方面呢？`)
}

/**
 * The first match wins, so order matters: `退货物流` gets the delivery answer, not the one about
 * returns.
 */
const answers: [about: RegExp, answer: string][] = [
  [/发货|物流|快递|到货/, '现货订单一般在付款后 24 小时内发出，发货后可以在订单详情里查看物流进度。'],
  [/退|换|售后/, '签收后 7 天内可以在订单详情里申请售后，提交后我们会在 1 个工作日内处理。'],
  [/优惠|券|活动|便宜/, '可用的优惠券会在结算页自动选好，您也可以在“我的优惠券”里查看使用条件。'],
  [/发票/, '结算时选择“开具发票”即可，确认收货后开具电子发票，并用系统消息通知您。'],
  [/人工|转接/, '已为您接入人工客服，请描述一下您的问题。'],
  [/谢|好的|再见/, '不客气，祝您生活愉快！'],
]

const answerTo = (text: string) =>
  answers.find(([about]) => about.test(text))?.[1] ?? '收到，我正在为您核实，请稍等片刻。方便的话可以补充订单号或图片。'
