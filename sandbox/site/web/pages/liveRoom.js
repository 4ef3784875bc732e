import { element } from '../element.js'

/** @param {URLSearchParams} options */
export const liveRoom = (options) => ({
  title: '直播间',
  content: [
    element(
      'div',
      { class: 'stage' },
      element('h1', {}, '直播间'),
      element('p', {}, `${options.get('nickname') || '您'}，欢迎光临`),
      element('p', { class: 'grey' }, '本地演示环境没有直播信号。正式环境会在这里播放云直播，并显示评论与商品。'),
    ),
  ],
})
