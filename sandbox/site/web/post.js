/**
 * Asks the app around this page for something.
 * @param {import('../../../contract/wire/hostedPage').HostedMessage} message
 */
const send = (message) => parent.postMessage({ hostedMessages: [message] }, '*')

/** In the words of the hospital's pages. */
export const post = (/** @type {string} */ action, url = '') => send({ action, url })

/** In the words of the platform's own pages. */
export const ask = (/** @type {string} */ text, fields = {}) => send({ text, ...fields })

/**
 * Hears what the app tells this page.
 * @param {(action: string, data: unknown) => void} listen
 */
export function hearApp(listen) {
  const hear = (/** @type {MessageEvent} */ { source, data }) => {
    const news = source === parent ? data?.onTGAppCallBack?.data : undefined
    if (news) listen(news.action, news.data)
  }
  addEventListener('message', hear)
  addEventListener('hashchange', () => removeEventListener('message', hear), { once: true })
}
