import { element } from '../element.js'
import { ask } from '../post.js'
import { button, createScreen } from '../screen.js'

/** @typedef {import('../../../../contract/records/promoter').PromotionData} PromotionData */
/** @typedef {import('../../../../contract/records/promoter').PromotedGoods} PromotedGoods */

/** What the site's address is for a page that is shared. */
export const siteLink = (/** @type {string} */ page) => `${location.href.split('#')[0]}#/${page}`

/** For those who have not been taken on yet. */
export const joinFirst = () =>
  element(
    'div',
    { class: 'card trouble' },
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

  /** Commission and links are the promoter's own. */
  function beginAnew() {
    shelf = undefined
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
      current === 'goods' ? (shelf ??= createShelf()) : element('p', { class: 'grey' }, `${tabs[current]}以上面的金额为准`),
    )
  }

  function createShelf() {
    const list = element('div', {})
    const more = element('div', {})
    let page = 1
    async function next() {
      more.replaceChildren(element('div', { class: 'progress' }))
      const reply = await screen.call('national-distribution/promotion-goods', { page })
      if (reply?.code !== 0) return more.replaceChildren(screen.explain(reply, () => void next()))
      list.append(...reply.data.list.map(goodsRow))
      more.replaceChildren(...(page++ < reply.data.page_count ? [button('更多商品', () => void next(), 'plain')] : []))
    }
    void next()
    return element('div', {}, list, more)
  }

  begin()
  return { title: '我的推广', content: screen.content }
}
