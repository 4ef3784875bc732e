import { element } from '../element.js'
import { post } from '../post.js'

/** In ms: how long the doctor looks at the request. */
const READING_TIME = 2500

/**
 * @typedef {{ patient: string, symptom: string, doctor: string, picture: string,
 *   medicines: { name: string, size: string, use: string }[] }} Prescription
 */

const row = (/** @type {string} */ name, /** @type {string} */ text) =>
  element('p', {}, element('span', { class: 'grey' }, `${name}　`), text)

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
]

/** @param {Prescription} prescription */
const written = ({ picture }) => [
  element('h1', {}, '处方已开具'),
  element('p', { class: 'grey' }, '药师已审核通过，请尽快支付，我们会在付款后配药发货。'),
  element('img', { class: 'picture', src: picture, alt: '处方笺' }),
  element('button', { click: () => post('finishOrder', '/pages/order/order?status=0') }, '去支付'),
  element('button', { class: 'plain', click: () => post('popstate') }, '返回'),
]

/** @param {URLSearchParams} options */
export function prescription(options) {
  const address = `/sandbox/prescriptions/${encodeURIComponent(options.get('key') ?? '')}`
  const view = element('div')

  async function show() {
    const reply = await fetch(address)
    if (!reply.ok) return view.replaceChildren(element('h1', {}, '没有找到这张处方'))
    /** @type {Prescription} */
    const known = await reply.json()
    view.replaceChildren(...(known.picture ? written(known) : request(known)))
    if (known.picture) return
    await new Promise((resolve) => setTimeout(resolve, READING_TIME))
    await fetch(`${address}/write`, { method: 'POST' })
    await show()
  }

  show().catch(() => view.replaceChildren(element('h1', {}, '网络不给力，请稍后重试')))
  return { title: '电子处方', content: [view] }
}
