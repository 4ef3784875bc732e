/*
 * Fixed content for the distributors' centre and for the page where people apply. The pictures are
 * made once, when the module is loaded, and are the same for every world and user.
 */
import type { CentreMenus } from '../../contract/records/distribution'
import { plainIcon } from '../pictures/icons'
import { banner, illustration } from '../pictures/scenes'

/**
 * The urls are pages of the app, so they must match its own routes.
 */
export const menus: CentreMenus = {
  cash: { url: '/pages/share/particular/particular', icon: plainIcon('coin', 'coral'), name: '分销佣金' },
  order: { url: '/pages/share/order/order', icon: plainIcon('calendar', 'sea'), name: '分销订单' },
  qrcode: { url: '/pages/share/transmit/transmit', icon: plainIcon('grid', 'leaf'), name: '推广码' },
  team: { url: '/pages/share/share-team/share-team', icon: plainIcon('group', 'amber'), name: '我的团队' },
}

/**
 * The first slide opens the same page as the qrcode menu entry, so both change together if that
 * page moves.
 */
export const slides = [
  {
    pic_url: banner({ title: '好友下单 您拿佣金', subtitle: '分享推广码 团队越大收入越多', action: '去分享', tone: 'leaf', subject: 'family' }),
    page_url: '/pages/share/transmit/transmit',
  },
  {
    pic_url: banner({ title: '全民推广季', subtitle: '加入推广计划 分享商品有奖励', action: '去看看', tone: 'coral', subject: 'elders' }),
    page_url: '/pages/myPromotion/activityPage/index',
  },
]

export const applicationPicture = illustration('family', 'leaf', { width: 750, height: 360 })

