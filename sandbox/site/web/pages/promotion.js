import { element } from '../element.js'
import { ask } from '../post.js'
import { button, createScreen } from '../screen.js'
import { createWithdrawal, earningRow, orderRow } from './promoterMoney.js'

/** @typedef {import('../../../../contract/records/promoter').PromotionData} PromotionData */
/** @typedef {import('../../../../contract/records/promoter').PromotedGoods} PromotedGoods */

/** What the site's address is for a page that is shared. */
export const siteLink = (/** @type {string} */ page) => `${location.href.split('#')[0]}#/${page}`

/** For those who have not been taken on yet. */
export const joinFirst = () =>
  element(
    'div',
    { class: 'card trouble' },
    element('img', { class: 'picture', src: '/site/pictures/welcome', alt: '' }),
    element('p', {}, '成为推广员后，分享好物就有收益'),
    button('了解推广计划', () => ask('jumpPage', { url: '/pages/myPromotion/activityPage/index' })),
  )

/** @param {PromotedGoods} goods */
const goodsRow = ({ name, pic_url, price, commission, link }) =>
  element(
    'div',
    { class: 'goods promoted' },
    element('img', { src: pic_url, alt: '' }),
    element('div', {}, name, element('p', {}, `￥${price}`, element('b', {}, `赚￥${commission}`))),
    button('分享', () =>
      ask('share', {
        scene: 'WXSceneSession',
        img: new URL(pic_url, location.href).href,
        title: name,
        summary: `霁禾健康 ￥${price}`,
        href: siteLink(link),
      }),
    ),
  )

const tabs = { goods: '推广商品', order: '推广订单', earnings: '收益明细', withdrawal: '提现' }

/**
 * All that belongs to a promoter, in tabs; each has an address of its own.
 * @param {URLSearchParams} options @param {string} path
 */
export function promotion(options, path) {
  const named = path.split('/').pop() ?? ''
  let current = Object.hasOwn(tabs, named) ? /** @type {keyof typeof tabs} */ (named) : 'goods'
  const screen = createScreen(options, { look: 'promotion', onShow: begin, onUser: beginAnew })
  /** @type {HTMLElement | undefined} */
  let shelf
  /** @type {HTMLElement | undefined} */
  let form

  /** Commission and links are the promoter's own. */
  function beginAnew() {
    shelf = form = undefined
    begin()
  }

  function begin() {
    void screen.load('national-distribution/promotion-data', {}, draw)
  }

  /** @param {PromotionData} data */
  function draw(data) {
    if (!data.promoter_type) return screen.show(joinFirst())
    const { totalAmount, todayOrderAmount, usableBalance } = data.wallet
    const figures = [
      ['累计收益', totalAmount],
      ['今日收益', todayOrderAmount],
      ['可提现', usableBalance],
    ]
    const bar = Object.entries(tabs).map(([name, title]) =>
      element(
        'button',
        {
          role: 'tab',
          'aria-selected': String(name === current),
          click: () => {
            current = /** @type {keyof typeof tabs} */ (name)
            draw(data)
          },
        },
        title,
      ),
    )
    screen.renew(
      element('h1', {}, '我的推广'),
      element('div', { class: 'card figures' }, ...figures.map(([name, sum]) => element('p', {}, element('b', {}, String(sum)), String(name)))),
      element('div', { class: 'tabs', role: 'tablist' }, ...bar),
      part(),
    )
  }

  /** The goods and a half-filled form keep their place; whatever may have moved is asked for anew. */
  function part() {
    if (current === 'goods') return (shelf ??= createList('promotion-goods', goodsRow, '没有可推广的商品'))
    if (current === 'order') return createList('promotion-orders', orderRow, '还没有推广订单')
    if (current === 'earnings') return createList('cash-detail', earningRow, '还没有收益')
    return (form ??= createWithdrawal(screen, paidOut, beginAnew))
  }

  /** The new movement stands on top of the others. */
  function paidOut() {
    form = undefined
    current = 'earnings'
    begin()
  }

  /** @param {string} name @param {(row: any) => Node} row @param {string} nothing */
  function createList(name, row, nothing) {
    const list = element('div', {})
    const more = element('div', {})
    let page = 1
    async function next() {
      more.replaceChildren(element('div', { class: 'progress' }))
      const reply = await screen.call(`national-distribution/${name}`, { page })
      if (reply?.code !== 0) return more.replaceChildren(screen.explain(reply, () => void next()))
      list.append(...reply.data.list.map(row))
      if (!list.childElementCount) list.append(element('p', { class: 'grey' }, nothing))
      more.replaceChildren(...(page++ < reply.data.page_count ? [button('查看更多', () => void next(), 'plain')] : []))
    }
    void next()
    return element('div', {}, list, more)
  }

  begin()
  return { title: '我的推广', content: screen.content }
}
