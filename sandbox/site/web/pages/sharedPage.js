import { element } from '../element.js'

/**
 * Shared links carry a page of the app: whoever opens one is led there.
 * @param {URLSearchParams} _options
 * @param {string} path
 */
export const sharedPage = (_options, path) => ({
  title: '霁禾健康',
  content: [
    element('img', { class: 'picture', src: '/site/pictures/welcome', alt: '' }),
    element('h1', {}, path ? '好友向您分享了一个页面' : '霁禾健康'),
    element('p', { class: 'grey' }, '好药好生活。正品药品、在线药师、健康百科，都在霁禾健康 App。'),
    element('a', { class: 'button', href: `/${location.hash}`, target: '_top' }, '在 App 中打开'),
  ],
})
