import { element } from '../element.js'
import { post } from '../post.js'

/** What the hosted pages of the hospital and the pharmacy ask of the app around them. */
const messages = [
  ['查看处方', 'requireRp', '/pages/web_view/web_view?url="/site/#/push-privacy"'],
  ['查看推荐用药', 'medicineRecommend', '/pages/goodsList/goodsList?id=1'],
  ['完成订单', 'finishOrder', '/pages/order/order?status=1'],
  ['返回应用', 'popstate', ''],
]

export const hostedTools = () => ({
  title: '互联网医院',
  content: [
    element('img', { class: 'picture', src: '/site/pictures/hospital', alt: '' }),
    element('h1', {}, '问诊已结束'),
    element('p', { class: 'grey' }, '医生已为您开具电子处方，药师审核通过后即可购买。'),
    ...messages.map(([text, action, url], i) =>
      element('button', { class: i ? 'plain' : '', click: () => post(action, url) }, text),
    ),
  ],
})
