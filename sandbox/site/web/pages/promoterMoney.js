import { element } from '../element.js'
import { button, LOGIN_ENDED } from '../screen.js'

/** @typedef {import('../../../../contract/records/distribution').DistributionOrderItem} PromotedOrder */
/** @typedef {import('../../../../contract/records/distribution').CashDetailItem} Movement */
/** @typedef {import('../../../../contract/records/distribution').WithdrawInfo} WithdrawInfo */
/** @typedef {ReturnType<typeof import('../screen.js').createScreen>} Screen */

/** @param {PromotedOrder} order */
export const orderRow = ({ order_no, status, nickname, share_status, share_money, orderDetail }) =>
  element(
    'div',
    { class: 'card entry' },
    element('p', {}, `订单号：${order_no}`, element('span', {}, status)),
    orderDetail.map(({ name, num }) => `${name} x${num}`).join('、'),
    element('p', {}, `${nickname} · ${share_status}`, element('b', {}, `佣金￥${share_money}`)),
  )

/** @param {Movement} movement */
export const earningRow = ({ price, status, type, addtime }) =>
  element('div', { class: 'card entry' }, element('p', {}, type, element('b', {}, String(price))), element('p', {}, addtime, element('span', {}, status)))

/** @param {string} name @param {string} placeholder */
const field = (name, placeholder, rest = {}) => element('input', { name, placeholder, 'aria-label': placeholder, ...rest })

/**
 * The form by which a promoter takes out what he has earned.
 * @param {Screen} screen @param {() => void} done
 * @param {() => void} anew the last withdrawal has arrived after all, so that figures and form are out of date
 */
export function createWithdrawal(screen, done, anew) {
  const place = element('div', {})

  async function begin() {
    place.replaceChildren(element('div', { class: 'progress' }))
    const reply = await screen.call('national-distribution/get-price')
    if (reply?.code === 0) draw(reply.data)
    else place.replaceChildren(screen.explain(reply, () => void begin()))
  }

  /** @param {WithdrawInfo} info */
  function draw({ price, pay_type_list, service_content, cash_no }) {
    const bank = field('bank', '请输入开户行')
    const ways = pay_type_list.map(({ name }, type) => element('option', { value: String(type) }, name))
    const BANK = '2'
    const type = element('select', { name: 'type', 'aria-label': '转入到', change: () => showBank() }, ...ways)
    const showBank = () => bank.toggleAttribute('hidden', /** @type {HTMLSelectElement} */ (type).value !== BANK)
    const trouble = element('div', {})
    const send = element('button', {}, '提交')
    const form = element(
      'form',
      { class: 'card withdrawal', submit: (event) => (event.preventDefault(), void submit()) },
      element('p', { class: 'grey' }, service_content),
      field('money', `输入金额，可提现￥${price.price}`, { inputmode: 'decimal' }),
      type,
      field('name', '请输入姓名'),
      field('account', '请输入收款账号'),
      bank,
      send,
    )
    showBank()

    /** The same number goes out again until an answer has come, so that nothing is paid twice. */
    async function submit() {
      const fields = Object.fromEntries(new FormData(/** @type {HTMLFormElement} */ (form)))
      send.toggleAttribute('disabled', true)
      trouble.replaceChildren()
      const reply = await screen.call('national-distribution/withdraw', { .../** @type {Record<string, string>} */ (fields), cash_no })
      send.toggleAttribute('disabled', false)
      if (reply?.code === 0) return done()
      if (reply?.code === LOGIN_ENDED) return trouble.replaceChildren(screen.explain(reply, () => void submit()))
      trouble.replaceChildren(
        element('p', { class: 'card alarm', role: 'alert' }, reply?.msg || '网络不太顺畅，请再试一次'),
        ...(reply?.code === 2 ? [button('重新填写', anew, 'plain')] : []),
      )
    }
    // Buttons within the form would send it.
    place.replaceChildren(form, trouble)
  }

  void begin()
  return place
}
