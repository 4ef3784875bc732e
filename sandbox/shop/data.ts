import type { AppVersion } from '../../contract/records/appVersion'
import type { ColorScheme } from '../../contract/records/colorScheme'
import type { Copyright } from '../../contract/records/copyright'
import type { NavEntry } from '../../contract/records/jumpLink'
import type { ShopSettings } from '../../contract/records/shopSettings'
import type { StartScreen } from '../../contract/records/startScreen'
import { tabIcons } from '../pictures/icons'
import { guidePoster, startPoster } from '../pictures/posters'
import * as signIn from '../pictures/signIn'
import { closeButton, couponBackground, couponTicket, limitedTime, recommendTitle } from '../pictures/trimmings'

/**
 * A path without a host. The version route resolves it against the address of the request, while
 * the service links in the settings go out with the bare path.
 */
const SITE = '/site'

/**
 * The store route spreads the world's layout over this, so cat_style is just the value that a
 * world begins with. The address in web_service_url is kept percent-encoded, /site/#/service
 * becoming %2Fsite%2F%23%2Fservice; the customer service route in shops/index.ts decodes it before
 * it appends a shop's id, so the two must agree on the form.
 */
export const shopSettings: ShopSettings = {
  copyright: '霁禾健康 提供技术支持',
  copyright_pic_url: '',
  copyright_url: '',
  is_outh_open: 1,
  original_id: 'gh_jihe000000',
  cat_style: 5,
  store: {
    contact_tel: '13800138000',
    is_sales: 1,
    is_comment: 1,
    is_member_price: 1,
    service_type: 1,
    purchase_frame: 1,
    service_mobile: SITE,
    service_pc: SITE,
    option: {
      web_service_status: 1,
      web_service_url: encodeURIComponent(`${SITE}/#/service?visiter_id=&visiter_name=&avatar=`),
      web_service: '/pictures/avatar/service.svg',
    },
  },
  wxapp_img: {
    store: { good_recommend: { url: recommendTitle }, close3: { url: closeButton }, jiangli: { url: signIn.bonusCard } },
    coupon: { bg: { url: couponBackground }, item_bg: { url: couponTicket } },
    pt: { details: { url: limitedTime } },
    register: {
      head: { url: signIn.head },
      sign_in: { url: signIn.button },
      left: { url: signIn.earlier },
      right: { url: signIn.later },
      quan: { url: signIn.ring },
      close: { url: signIn.close },
    },
    integralMall: { register: { register_bg: { url: signIn.card } } },
  },
}

/**
 * Two of the colours are pairs, written into one string with a comma and no space. The colour
 * types are a number in one field and strings in three others, as the contract types them.
 */
export const colorScheme: ColorScheme = {
  frontColor: '#0aa574',
  headerImg: '',
  headerColor: '#0fb37f,#3cc99b',
  headerColorType: 2,
  searchColor: '#0aa574',
  frontLocationColor: '#ffffff',
  backgroundColor: '#1fc48d,#0a9f6f',
  is_open: 1,
  frontIndexColorType: '1',
  frontHealthColorType: '2',
  frontVideoColorType: '1',
}

/**
 * The type of name is taken from tabIcons itself, so a tab can't ask for a picture that the
 * function doesn't accept. The colours come after the spread and would win over fields of the same
 * name.
 */
const tab = (url: string, text: string, name: Parameters<typeof tabIcons>[0]): NavEntry => ({
  url,
  text,
  ...tabIcons(name),
  color: '#7b8a94',
  active_color: '#0aa574',
})

/**
 * The array order is the order in which the tabs are sent.
 */
export const navs: NavEntry[] = [
  tab('/pages/index/index', '首页', 'home'),
  tab('/pages/cat/cat', '分类', 'categories'),
  tab('/pages/healthScience/healthScience', '健康百科', 'health'),
  tab('/pages/jhDouYin/index', '短视频', 'video'),
  tab('/pages/cart/cart', '购物车', 'cart'),
  tab('/pages/user/user', '我的', 'me'),
]

/**
 * One opening poster and a row of guide pictures, all drawn from these words at load time, so that
 * a changed text needs no new picture file. The poster's title and page_name carry the same words
 * and should change together.
 */
export const startScreen: StartScreen = {
  start_img: startPoster({
    title: '秋冬养护季',
    subtitle: '家庭常备药 · 营养滋补 · 健康器械',
    note: '自营营养滋补满199减50',
    tone: 'leaf',
    products: [
      {
        shape: 'box',
        tone: 'leaf',
        name: '感冒灵颗粒',
        brand: '霁禾',
        size: '10g×9袋',
        claim: '解热镇痛',
        mark: 'otc-red',
        contents: 'sachet',
      },
      { shape: 'jar', tone: 'amber', name: '维生素C片', brand: '禾康', size: '100片', claim: '增强抵抗力' },
      { shape: 'darkJar', tone: 'sea', name: '深海鱼油', brand: '海澄', size: '200粒' },
    ],
  }),
  guide_imgs: [
    guidePoster({
      title: '正品好药 送到家',
      subtitle: '满88元包邮，附近门店可自提',
      subject: 'parcel',
      tone: 'leaf',
    }),
    guidePoster({
      title: '执业药师 在线答疑',
      subtitle: '怎么吃、吃多久，问一问更放心',
      subject: 'doctor',
      tone: 'sea',
    }),
    guidePoster({
      title: '一家人的健康 都在这里',
      subtitle: '健康百科、健康自测、家人档案',
      subject: 'family',
      tone: 'amber',
    }),
  ],
  url: '/pages/article-detail/article-detail?id=201',
  page_name: '秋冬养护季',
  interactivity_type: 1,
}

export const copyright: Copyright = {
  text: '霁禾健康 版权所有',
  icon: '',
  url: '/pages/article-detail/article-detail?id=about_us',
  open_type: 'navigate',
  is_phone: 0,
  phone: '',
}

/**
 * A world starts from a copy of this, which the release act overwrites. The version must stay
 * numbers between dots, because isNewer compares it part by part.
 */
export const newestVersion: AppVersion = { version: '3.0.10', url: `${SITE}/#/download`, content: '' }
