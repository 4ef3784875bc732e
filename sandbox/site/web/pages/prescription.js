import { element } from '../element.js'
import { post } from '../post.js'

/** In ms: how long the doctor looks at the request, and how often this page looks for news. */
const READING_TIME = 2500
const LOOK_EVERY = 3000

/**
 * @typedef {{ patient: string, symptom: string, doctor: string, picture: string, awaitsPayment: boolean,
 *   medicines: { name: string, size: string, use: string }[] }} Prescription
 */

const row = (/** @type {string} */ name, /** @type {string} */ text) =>
  element('p', {}, element('span', { class: 'grey' }, `${name}　`), text)

const leave = () => element('button', { class: 'plain', click: () => post('popstate') }, '返回')

/** @param {Prescription} prescription */
const request = ({ patient, symptom, medicines, doctor }) => [
  element('h1', {}, `${doctor}医生正在为您开方`),
  element('p', { class: 'grey' }, '请稍候，通常不到一分钟。离开本页不影响开方，您可以在订单列表中支付。'),
  element('div', { class: 'progress' }),
  element('div', { class: 'card' }, row('用药人', patient), row('主诉', symptom || '慢性病复诊续方')),
  element(
    'div',
    { class: 'card' },
    ...medicines.map(({ name, size, use }) =>
      element('p', {}, element('b', {}, name), ` ${size}`, element('br'), element('span', { class: 'grey' }, use)),
    ),
  ),
  leave(),
]

/** @param {Prescription} prescription */
const written = ({ picture, awaitsPayment }) => [
  element('h1', {}, '处方已开具'),
  element(
    'p',
    { class: 'grey' },
    awaitsPayment ? '药师已审核通过，请尽快支付，我们会在付款后配药发货。' : '药师已审核通过，您可以在订单中查看进度。',
  ),
  element('img', { class: 'picture', src: picture, alt: '处方笺' }),
  awaitsPayment
    ? element('button', { click: () => post('finishOrder', '/pages/order/order?status=0') }, '去支付')
    : element('button', { click: () => post('finishOrder', '/pages/order/order') }, '查看订单'),
  leave(),
]

/** @param {URLSearchParams} options */
export function prescription(options) {
  const address = `/sandbox/prescriptions/${encodeURIComponent(options.get('key') ?? '')}`
  const view = element('div')
  let shown = ''

  async function look() {
    const reply = await fetch(address)
    const text = await reply.text()
    if (text === shown) return
    shown = text
    if (!reply.ok) return view.replaceChildren(element('h1', {}, '没有找到这张处方'))
    /** @type {Prescription} */
    const known = JSON.parse(text)
    view.replaceChildren(...(known.picture ? written(known) : request(known)))
  }

  look().catch(() => view.replaceChildren(element('h1', {}, '网络不给力，正在重试')))
  setTimeout(() => fetch(`${address}/write`, { method: 'POST' }).then(look).catch(() => {}), READING_TIME)
  // The buyer may pay on another page and come back to this one.
  const timer = setInterval(() => (view.isConnected ? look().catch(() => {}) : clearInterval(timer)), LOOK_EVERY)
  return { title: '电子处方', content: [view] }
}
