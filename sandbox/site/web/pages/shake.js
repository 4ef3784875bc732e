import { element } from '../element.js'
import { ask } from '../post.js'
import { button, createScreen } from '../screen.js'

/** In m/s², between two readings: walking stays far below. */
const HARD = 22
/** In ms; the phone goes on moving for a while after it was shaken. */
const SHAKEN = 900

/** @typedef {import('../../../../contract/records/games').GamePrize} GamePrize */

/** @param {GamePrize} prize */
export const ticket = ({ name, worth, terms }) =>
  element('div', { class: 'ticket' }, element('b', {}, worth), element('span', {}, name, element('small', {}, terms)))

export const toCoupons = () => ask('jumpPage', { url: '/pages/coupon/coupon' })

/** Three turns a day, by shaking the phone or by a tap. @param {URLSearchParams} options */
export function shake(options) {
  const fields = { id: options.get('id') ?? '' }
  /** Of the turn whose answer has not come yet. */
  let turn = ''
  let isBusy = false
  let left = 0
  /** Something else lies above, and the phone is moved for other reasons. */
  let isCovered = false

  const screen = createScreen(options, { look: 'game shake', onShow, onHide: () => void (isCovered = true), onUser: beginAnew })
  const phone = element('button', { class: 'phone', 'aria-label': '摇一摇', click: byTap }, element('img', { src: '/site/pictures/shake', alt: '' }))
  const result = element('div', { class: 'card', role: 'status' })
  const heading = element('h1', {}, '摇一摇 摇好券')
  const hint = element('p', {})
  const won = element('div', {})

  function onShow() {
    isCovered = false
    begin()
  }

  function begin() {
    if (!isBusy) void screen.load('shake/index', fields, draw)
  }

  /** What was said of an earlier turn counts no more. */
  function beginAnew() {
    result.replaceChildren()
    begin()
  }

  /** @param {import('../../../../contract/records/games').ShakeDay} day */
  function draw(day) {
    left = day.left
    hint.textContent = left ? `今天还能摇${left}次，晃晃手机或点一下` : '今天的三次都摇完啦，明天再来'
    phone.toggleAttribute('disabled', !left)
    won.replaceChildren(...(day.won.length ? [element('h2', {}, '今天摇到的'), ...day.won.map(ticket), button('去使用', toCoupons)] : []))
    if (!phone.isConnected) screen.show(heading, hint, phone, result, won)
  }

  /** @param {GamePrize | null} prize */
  const tell = (prize) =>
    result.replaceChildren(prize ? `恭喜，摇到${prize.worth}${prize.name}` : left ? '差一点点，再摇一次' : '这次没有摇到，明天再来')

  async function take() {
    if (isBusy || !left || !phone.isConnected) return
    isBusy = true
    turn ||= `${Date.now()}${Math.random()}`
    phone.classList.add('shaken')
    result.replaceChildren()
    const [reply] = await Promise.all([
      screen.call('shake/turn', { ...fields, turn_id: turn }),
      new Promise((done) => setTimeout(done, SHAKEN)),
    ])
    phone.classList.remove('shaken')
    isBusy = false
    if (reply?.code !== 0) return result.replaceChildren(screen.explain(reply, () => (reply?.code > 0 ? beginAnew() : void take())))
    turn = ''
    draw(reply.data)
    tell(reply.data.prize)
  }

  /** An iPhone tells its motion only to those who have asked at a tap. */
  function byTap() {
    /** @type {{ requestPermission?: () => Promise<string> }} */
    const sensor = 'DeviceMotionEvent' in window ? Object(DeviceMotionEvent) : {}
    void sensor.requestPermission?.().catch(() => {})
    void take()
  }

  /** @type {DeviceMotionEventAcceleration | null} */
  let last = null
  /** @param {DeviceMotionEvent} event */
  function feel({ accelerationIncludingGravity: now }) {
    if (!now) return
    const change = Math.hypot(...(/** @type {const} */ (['x', 'y', 'z']).map((axis) => (now[axis] ?? 0) - (last?.[axis] ?? now[axis] ?? 0))))
    last = now
    if (change > HARD && !isCovered) void take()
  }
  addEventListener('devicemotion', feel)
  addEventListener('hashchange', () => removeEventListener('devicemotion', feel), { once: true })

  begin()
  return { title: '摇一摇', content: screen.content }
}
