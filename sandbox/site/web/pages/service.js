/*
 * Plays a customer service chat within the page, without asking a server. The options give the
 * visitor's face, name and the goods he came from; these goods stand first, then the greeting.
 * What he sends appears at once, and a prepared answer chosen by keyword follows a moment later.
 */
import { element } from '../element.js'

/** @type {[RegExp, string][]} */
const answers = [
  [/发货|物流|快递|到哪/, '付款后一般当天发货，附近门店可自提。您可以在“我的订单”里查看配送进度。'],
  [/退|换|售后/, '非药品签收七天内可以退换；药品如有质量问题请拍照发给我，我马上为您处理。'],
  [/优惠|券|便宜/, '自营营养保健和滋补养生满199减50，领券中心还有满减券可以叠加。'],
  [/吃|用法|用量|孕|过敏|副作用/, '用药的问题建议咨询在线药师，他们会结合您的情况来回答。'],
]
/** @param {string} text */
const reply = (text) => answers.find(([pattern]) => pattern.test(text))?.[1] ?? '收到，我正在为您查询，请稍等片刻。'

/** @param {string | null} text */
function readGoods(text) {
  // Text that does not parse ends in the catch, and a bare value such as 5 or null fails the
  // object check; either way no goods card is drawn.
  try {
    const goods = JSON.parse(text ?? '')
    return goods && typeof goods === 'object' ? goods : undefined
  } catch {
    return undefined
  }
}

/** @param {URLSearchParams} options */
export function service(options) {
  const face = options.get('avatar') || '/pictures/avatar/guest.svg'
  const chat = element('div', { class: 'chat' })
  /** @param {string} text */
  const say = (text, isMine = false) => {
    const picture = element('img', { class: 'face', src: isMine ? face : '/pictures/avatar/service.svg', alt: '' })
    chat.append(element('div', { class: isMine ? 'mine' : '' }, picture, element('p', {}, text)))
    // Comes after the append, so that the height includes the new line.
    scrollTo(0, document.body.scrollHeight)
  }
  const goods = readGoods(options.get('product'))
  if (goods) {
    chat.append(
      element(
        'div',
        { class: 'goods' },
        element('img', { src: String(goods.img ?? ''), alt: '' }),
        element('span', {}, String(goods.title ?? ''), element('br'), element('b', {}, `¥${goods.price ?? ''}`)),
      ),
    )
  }
  say(`${options.get('visiter_name') || '您'}好，我是客服小禾，请问有什么可以帮您？`)
  const input = document.createElement('input')
  Object.assign(input, { placeholder: '请输入您的问题', ariaLabel: '问题', enterKeyHint: 'send' })
  /** @param {Event} event */
  const send = (event) => {
    // Without this the browser would submit the form itself and leave the chat.
    event.preventDefault()
    const text = input.value.trim()
    if (!text) return
    input.value = ''
    say(text, true)
    // The first pattern that matches wins: a question with both 退 and 券 gets the answer on
    // returns, not the one on coupons.
    setTimeout(() => say(reply(text)), 700)
  }
  return {
    title: '在线客服',
    content: [chat, element('form', { class: 'say', submit: send }, input, element('button', {}, '发送'))],
  }
}
