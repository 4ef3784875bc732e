import { element } from './element.js'
import { ask, hearApp } from './post.js'

export const LOGIN_ENDED = -1

/** @param {string} text @param {() => void} [click] */
export const button = (text, click = () => {}, look = '') => element('button', { class: look, click }, text)

const waiting = () => element('div', { class: 'progress' })

/**
 * What fills a page of the app: content below a way back, with the login that the app knows of at the time.
 * @param {URLSearchParams} options
 * @param {{ look?: string, onShow?: () => void, onHide?: () => void, onUser?: () => void }} [habits] `onUser` hears of another login, after which
 *   nothing that was shown before counts
 */
export function createScreen(options, { look = '', onShow = () => {}, onHide = () => {}, onUser } = {}) {
  let token = options.get('token') ?? ''
  let newestLoad = 0
  const stage = element('div', {}, waiting())

  hearApp((action, data) => {
    if (action === 'inform' && !data) onHide()
    else if (action === 'appOnShow' || action === 'inform') onShow()
    if (action !== 'token' || token === data) return
    token = String(data)
    if (!onUser) return
    show(waiting())
    onUser()
  })

  /** The same content as it is now: the reader keeps his place. @param {...(Node | string)} content */
  const renew = (...content) => stage.replaceChildren(...content)

  /** @param {...(Node | string)} content */
  const show = (...content) => {
    renew(...content)
    scrollTo(0, 0)
  }

  /**
   * Undefined when no answer came.
   * @param {string} path @param {Record<string, string | number>} [fields]
   */
  const call = (path, fields = {}) =>
    fetch(`/api/${path}`, {
      method: 'POST',
      headers: { token },
      body: new URLSearchParams(Object.entries(fields).map(([name, value]) => [name, String(value)])),
    })
      .then((answer) => answer.json())
      .catch(() => undefined)

  /**
   * Why an answer has brought nothing, and the way on.
   * @param {{ code: number, msg: string } | undefined} reply @param {() => void} again
   */
  const explain = (reply, again) => {
    const isVisitor = reply?.code === LOGIN_ENDED
    return element(
      'div',
      { class: 'card trouble', role: 'alert' },
      element('p', {}, isVisitor ? '请先登录' : reply?.msg || '网络不太顺畅，请再试一次'),
      ...(isVisitor ? [button('去登录', () => ask('jumpPage', { url: '/pages/login/login' }))] : []),
      button('再试一次', again, isVisitor ? 'plain' : ''),
    )
  }

  /**
   * Shows what the server tells, or why there is nothing to show.
   * @param {string} path @param {Record<string, string | number>} fields @param {(data: any) => void} draw
   */
  async function load(path, fields, draw) {
    const number = ++newestLoad
    const reply = await call(path, fields)
    if (number !== newestLoad) return
    if (reply?.code === 0) return draw(reply.data)
    const again = () => {
      show(waiting())
      void load(path, fields, draw)
    }
    show(explain(reply, again))
  }

  // The site leaves room at its upper edge already.
  const top = Math.max(0, (Number(options.get('statusBarHeight')) || 0) - 20)
  const back = element('button', { class: 'back', 'aria-label': '返回', click: () => ask('back') })
  return { show, renew, call, explain, load, content: [element('div', { class: look, style: `padding-top:${top}px` }, back, stage)] }
}
