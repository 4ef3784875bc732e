/*
 * Builds a fixed page that explains there is no package to install here and links back to the app
 * at '/'.
 */
import { element } from '../element.js'

export const download = () => ({
  title: '下载霁禾健康',
  content: [
    element('img', { class: 'picture', src: '/site/pictures/download', alt: '' }),
    element('h1', {}, '霁禾健康 App'),
    element('p', { class: 'grey' }, '买药、问药师、记健康，一个就够。'),
    element('div', { class: 'card' }, '这里是本地演示环境，没有可以安装的安装包。关闭本页，回到手机上的应用继续使用。'),
    element('a', { class: 'button', href: '/' }, '打开霁禾健康'),
  ],
})
