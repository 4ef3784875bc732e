import { element } from '../element.js'
import { ask } from '../post.js'

/** @typedef {{ name: string, picture: string, price: string }} Article */

/** A shop with counters near the customer. @param {URLSearchParams} options */
export function mall(options) {
  const shelf = element('div', { class: 'mall-shelf' }, element('div', { class: 'progress' }))

  /** @param {Article} article */
  const card = ({ name, picture, price }) =>
    element('div', { class: 'card' }, element('img', { src: picture, alt: '' }), name, element('b', {}, `￥${price}`))

  async function fill() {
    const answer = await fetch('/site/mall').catch(() => undefined)
    if (!answer?.ok) return shelf.replaceChildren(element('button', { class: 'plain', click: () => void fill() }, '没有加载出来，再试一次'))
    shelf.replaceChildren(...(await answer.json()).map(card))
  }
  void fill()

  return {
    title: '霁禾商城',
    content: [
      element('button', { class: 'plain mall-home', click: () => ask('home') }, '返回霁禾健康'),
      element('h1', {}, '霁禾商城'),
      element('p', { class: 'grey' }, `${options.get('nickname') ?? '您'}，附近门店可自提`),
      shelf,
    ],
  }
}
