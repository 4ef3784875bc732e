/*
 * Builds a fixed help page on restoring member benefits, where each pair in steps becomes a
 * heading with its paragraph.
 */
import { element } from '../element.js'

const steps = [
  ['哪些情况会影响信用', '多次拒收货到付款的商品、领取优惠后恶意退款、发布不实评价等，会暂时限制部分会员权益。'],
  ['如何修复', '最近三十天正常完成两笔订单，或者完成一次健康知识学习，系统会在次日自动恢复您的权益。'],
  ['对结果有疑问', '请联系在线客服并说明情况，我们会在三个工作日内人工复核并答复您。'],
]

export const creditRepair = () => ({
  title: '信用修复',
  content: [
    element('h1', {}, '信用修复'),
    element('p', { class: 'grey' }, '良好的信用让购物和问诊都更顺畅'),
    ...steps.flatMap(([title, text]) => [element('h2', {}, title), element('p', {}, text)]),
  ],
})
