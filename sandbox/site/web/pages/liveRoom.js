import { element } from '../element.js'
import { ask } from '../post.js'

const TALK_EVERY = 2600
const SHOWN = 7

/** @param {string} name @param {string} text */
const line = (name, text) => element('p', {}, element('b', {}, name), text)

/**
 * @typedef {{ id: number, name: string, picture: string, price: string }} Goods
 * @typedef {{ title: string, host: string, watching: number, film: string, cover: string, talk: [string, string][], goods: Goods[] }} Room
 */

/** The room's own address, without anything of who looks at it. @param {URLSearchParams} options */
function addressOf(options) {
  const room = [...options].filter(([name]) => ['url', 'room_id'].includes(name))
  return `${location.href.split('?')[0]}?${new URLSearchParams(room)}`
}

/** @param {Room} room @param {string} href @param {string} nickname @param {number} top as high as the phone's status bar, if that lies above the page */
function open(room, href, nickname, top) {
  const film = element('video', { src: room.film, poster: room.cover, loop: '', playsinline: '', autoplay: '' })
  const player = /** @type {HTMLVideoElement} */ (film)
  // Browsers keep a page silent that nobody has touched yet.
  player.play().catch(() => {
    player.muted = true
    player.play().catch(() => {})
  })

  const talk = element('div', { class: 'room-talk' }, line('系统', `欢迎${nickname}来到直播间`))
  /** @param {Node} said */
  const say = (said) => {
    talk.append(said)
    while (talk.childElementCount > SHOWN) talk.firstElementChild?.remove()
  }
  let turn = 0
  const timer = setInterval(() => {
    if (!talk.isConnected) return clearInterval(timer)
    const [name, text] = room.talk[turn++ % room.talk.length]
    say(line(name, text))
  }, TALK_EVERY)

  const field = /** @type {HTMLInputElement} */ (element('input', { placeholder: '说点什么…', 'aria-label': '说点什么', maxlength: '40' }))
  const form = element(
    'form',
    {
      submit: (event) => {
        event.preventDefault()
        if (field.value.trim()) say(line(nickname, field.value.trim()))
        field.value = ''
      },
    },
    field,
  )

  const shelf = element(
    'section',
    { class: 'room-shelf', hidden: '' },
    element('h2', {}, `直播好物 ${room.goods.length}`),
    ...room.goods.map(({ id, name, picture, price }) =>
      element(
        'button',
        { click: () => ask('jumpPage', { url: `/pages/goods/goods?id=${id}` }) },
        element('img', { src: picture, alt: '' }),
        element('span', {}, name, element('b', {}, `¥${price}`)),
        element('i', {}, '去抢购'),
      ),
    ),
  )
  const share = { scene: 'WXSceneSession', img: room.cover, title: room.title, summary: '正在直播，一起来看', href }

  return element(
    'div',
    { class: 'room', style: `--top:${top}px`, click: () => (player.muted = false) },
    film,
    element(
      'header',
      {},
      element('img', { src: room.host, alt: '' }),
      element('span', {}, room.title, element('small', {}, `${room.watching || '刚刚开播'}${room.watching ? '人正在看' : ''}`)),
      element('button', { 'aria-label': '离开直播间', click: () => ask('back') }, '×'),
    ),
    talk,
    shelf,
    element(
      'footer',
      {},
      element('button', { 'aria-label': '直播好物', click: () => (shelf.hidden = !shelf.hidden) }, element('i', { class: 'bag' })),
      form,
      element('button', { 'aria-label': '保存海报', click: () => ask('savePicture', { imgUrl: new URL(room.cover, location.href).href }) }, element('i', { class: 'save' })),
      element('button', { 'aria-label': '分享直播间', click: () => ask('share', share) }, element('i', { class: 'pass-on' })),
    ),
  )
}

/** @param {URLSearchParams} options */
export function liveRoom(options) {
  const place = element('div', { class: 'room' }, element('p', { class: 'room-wait' }, '正在进入直播间…'))
  const query = new URLSearchParams({ id: options.get('room_id') ?? '', url: options.get('url') ?? '' })
  fetch(`/site/room?${query}`)
    .then((reply) => reply.json())
    .then((room) => place.isConnected && place.replaceWith(open(room, addressOf(options), options.get('nickname') || '您', Number(options.get('statusBarHeight')) || 0)))
    .catch(() => place.replaceChildren(element('p', { class: 'room-wait' }, '直播间没有打开，请稍后再来')))
  return { title: '直播间', content: [place] }
}
