import { element } from '../element.js'
import { post } from '../post.js'

/** How often the page looks for what the doctor has written, in ms. */
const LOOK_EVERY = 1000
const VIDEO = 3

/**
 * @typedef {import('../../../../contract/records/inquiry').InquiryEntry} Entry
 * @typedef {import('../../../../contract/records/inquiry').InquiryCard} Card
 * @typedef {import('../../../../contract/records/inquiry').InquiryMedicine} Medicine
 * @typedef {{ doctor: { name: string, face: string }, department: string, type: number, patient: string,
 *   isEnded: boolean, isPaid: boolean, entries: Entry[] }} Inquiry
 */

const handed = (/** @type {string} */ title, /** @type {(Node | string)[]} */ ...content) =>
  element('div', { class: 'handed' }, element('h2', {}, title), ...content)

const medicineButton = (/** @type {Medicine} */ { medicineName, specification, goodsID }) =>
  element(
    'button',
    { class: 'plain', click: () => post('medicineRecommend', `/pages/goods/goods?id=${goodsID}`) },
    `${medicineName} ${specification}`,
  )

/** @param {Card} card @param {() => void} buy @param {boolean} isPaid */
function handedOver({ childType, data }, buy, isPaid) {
  if (childType === 'hint') return element('p', { class: 'hint' }, data.text)
  if (childType === 'inquirySummary') return handed('医生建议', element('p', {}, data.dealSuggestion))
  if (childType === 'recommandMedicine') return handed('也可以备用', ...JSON.parse(data.medicines).map(medicineButton))
  return handed(
    '处方单',
    element('p', {}, `患者：${data.patientName}`),
    element('p', {}, `诊断：${data.diagnosis}`),
    isPaid ? element('p', { class: 'grey' }, '药品已购买') : element('button', { click: buy }, '购买处方药品'),
  )
}

/** @param {URLSearchParams} options */
export function inquiry(options) {
  const address = `/sandbox/inquiries/${encodeURIComponent(options.get('key') ?? '')}`
  const chat = element('div', { class: 'chat' })
  const head = element('header', { class: 'doctor' }, '正在连接医生…')
  const field = /** @type {HTMLInputElement} */ (element('input', { placeholder: '请回答医生的问题', 'aria-label': '回复医生', maxlength: '300' }))
  const view = element('div', {}, head, chat)
  let shown = ''
  /** How many messages of the patient are drawn. */
  let told = 0

  /** @param {string} path @param {RequestInit} [request] */
  const ask = (path, request) => fetch(address + path, request).then((answer) => answer.json()).catch(() => undefined)

  /** Undefined when it did not arrive or was refused, which the person is told. @param {string} path @param {object} [body] */
  async function send(path, body = {}) {
    const headers = { 'content-type': 'application/json' }
    const reply = await ask(path, { method: 'POST', headers, body: JSON.stringify(body) })
    if (reply?.code === 0) return reply
    // News, such as the end of the inquiry, would take the reason away.
    if (reply?.msg) await look()
    chat.append(element('p', { class: 'hint', role: 'alert' }, reply?.msg ?? '网络不太顺畅，请再试一次'))
    scrollTo(0, document.body.scrollHeight)
  }

  async function buy() {
    const reply = await send('/order')
    if (reply) post('requireRp', reply.data)
  }

  /** @param {Inquiry} inquiry */
  function draw({ doctor, department, type, patient, isEnded, isPaid, entries }) {
    const isVideo = type === VIDEO
    head.classList.toggle('video', isVideo && !isEnded)
    const state = isEnded ? '问诊已结束' : isVideo ? '视频问诊（模拟画面）' : '图文问诊中'
    head.replaceChildren(
      element('button', { class: 'back', 'aria-label': '返回', click: () => post('popstate') }),
      element('img', { src: doctor.face, alt: '' }),
      element(
        'span',
        {},
        element('b', {}, doctor.name),
        element('small', {}, [department, state].filter(Boolean).join(' · ')),
        element('small', {}, patient),
      ),
      ...(isEnded ? [] : [element('button', { class: 'plain', click: () => send('/end').then(look) }, '结束问诊')]),
    )
    chat.replaceChildren(
      ...entries.flatMap(({ avatar, doctor_content, user_content }) => {
        const text = doctor_content?.text ?? user_content?.text
        const face = element('img', { class: 'face', src: avatar || '/pictures/avatar/user.svg', alt: '' })
        const bubble = text ? [element('div', { class: user_content ? 'mine' : '' }, face, element('p', {}, text))] : []
        return [...bubble, ...(doctor_content?.data ? [handedOver(doctor_content.data, buy, isPaid)] : [])]
      }),
    )
    const own = entries.flatMap(({ user_content }) => user_content?.text ?? [])
    // Words whose answer got lost have arrived after all.
    if (own.length > told && field.value.trim() === own.at(-1)) field.value = ''
    told = own.length
    form.hidden = isEnded
    scrollTo(0, document.body.scrollHeight)
  }

  async function look() {
    const reply = await ask('')
    if (!reply) return
    const { code, msg, data } = reply
    const text = JSON.stringify(data ?? msg)
    if (text === shown) return
    shown = text
    if (code === 0) draw(data)
    else view.replaceChildren(element('h1', {}, msg))
  }

  const form = element(
    'form',
    {
      class: 'say',
      submit: async (event) => {
        event.preventDefault()
        const text = field.value.trim()
        if (!text) return
        field.value = ''
        const before = told
        if (!(await send('/say', { text })) && told === before) field.value ||= text
        await look()
      },
    },
    field,
    element('button', {}, '发送'),
  )
  view.append(form)

  void look()
  const timer = setInterval(() => (view.isConnected ? void look() : clearInterval(timer)), LOOK_EVERY)
  return { title: '在线问诊', content: [view] }
}
