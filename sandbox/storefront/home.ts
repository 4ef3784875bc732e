import type { DecoratedPage } from '../../contract/records/decoratedPage'
import type { JumpLink } from '../../contract/records/jumpLink'
import type { ShareInfo } from '../../contract/records/shareInfo'
import type { Tone } from '../pictures/colours'
import type { GlyphName } from '../pictures/glyphs'
import type { GoodsLook } from '../pictures/goods'
import { tileIcon } from '../pictures/icons'
import { banner, illustration, type Offer } from '../pictures/scenes'

const coldRelief: GoodsLook = {
  shape: 'box',
  tone: 'leaf',
  name: '感冒灵颗粒',
  brand: '霁禾',
  size: '10g×9袋',
  claim: '解热镇痛',
  mark: 'otc-red',
  contents: 'sachet',
}
const vitamin: GoodsLook = { shape: 'jar', tone: 'amber', name: '维生素C片', brand: '禾康', size: '100片' }
const fishOil: GoodsLook = { shape: 'darkJar', tone: 'sea', name: '深海鱼油', brand: '海澄', size: '200粒' }
const calcium: GoodsLook = { shape: 'jar', tone: 'coral', name: '碳酸钙片', brand: '禾康', size: '60片' }
const bloodPressure: GoodsLook = { shape: 'bloodPressure', tone: 'teal', name: '电子血压计', brand: '海澄' }

const slide = (offer: Offer, page_url: string, face_id: number) => ({
  pic_url: banner(offer, 1404, 600),
  page_url,
  page_name: offer.title,
  open_type: 'navigate',
  face_id,
})

const entry = (
  name: string,
  glyph: GlyphName,
  tone: Tone,
  url: string,
): JumpLink & { name: string; pic_url: string } => ({
  name,
  pic_url: tileIcon(glyph, tone),
  url,
  page_name: name,
  open_type: 'navigate',
})

export const home: DecoratedPage = {
  page_id: 1,
  template: [
    {
      type: 'banner',
      type_id: 1,
      param: {
        style: 1,
        height: 300,
        fill: 1,
        interval: 8,
        banner_list: [
          slide(
            {
              title: '换季感冒早准备',
              subtitle: '家庭常备药 低至五折',
              action: '立即选购',
              tone: 'leaf',
              products: [coldRelief],
            },
            '/pages/goodsList/goodsList?id=1',
            1,
          ),
          slide(
            {
              title: '营养补给站',
              subtitle: '维生素专场 满199减50',
              action: '去看看',
              tone: 'amber',
              products: [vitamin, fishOil, calcium],
            },
            '/pages/goodsList/goodsList?id=4',
            2,
          ),
          slide(
            { title: '药师在线', subtitle: '用药疑问 一对一解答', action: '马上咨询', tone: 'sea', subject: 'doctor' },
            '/pages/onlineConsult/onlineConsult',
            3,
          ),
          slide(
            {
              title: '爸妈的健康管家',
              subtitle: '血压血糖 在家就能测',
              action: '选一台',
              tone: 'teal',
              products: [bloodPressure],
            },
            '/pages/goodsList/goodsList?id=5',
            4,
          ),
        ],
      },
    },
    {
      type: 'nav',
      type_id: 2,
      param: {
        count: 5,
        col: 2,
        backgroundColor: '#ffffff',
        interval: 10,
        nav_list: [
          [
            entry('感冒发热', 'thermometer', 'coral', '/pages/goodsList/goodsList?id=1'),
            entry('肠胃用药', 'stomach', 'amber', '/pages/goodsList/goodsList?id=2'),
            entry('慢病管理', 'heart', 'rose', '/pages/goodsList/goodsList?id=3'),
            entry('营养保健', 'sun', 'leaf', '/pages/goodsList/goodsList?id=4'),
            entry('家用器械', 'monitor', 'sea', '/pages/goodsList/goodsList?id=5'),
            entry('领券中心', 'coupon', 'coral', '/pages/coupon-list/coupon-list'),
            entry('问药师', 'doctor', 'teal', '/pages/onlineConsult/onlineConsult'),
            entry('草药园', 'sprout', 'leaf', '/pages/farm/index'),
            entry('积分商城', 'coin', 'amber', '/pages/integral-mall/index/index'),
            entry('健康自测', 'calendar', 'indigo', '/pages/healthSelfTest/healthSelfTest'),
          ],
        ],
      },
    },
    {
      type: 'notice',
      type_id: 3,
      param: {
        name: '公告',
        content: '受天气影响，部分地区的配送可能延迟一至两天，急需用药请选择附近门店自提。',
        icon: '',
        color: '#b06a12',
        bg_color: '#fff7e8',
        interval: 10,
      },
    },
  ],
  time_all: {},
  template_base_info: { title: '霁禾健康', backgroundSet: 2, backgroundColor: '#f4f7f6', titleFrontColor: '#ffffff' },
  page_view: '[]',
}

export const homeShare: ShareInfo = {
  title: '霁禾健康',
  sub_title: '正品好药、在线药师，一家人的健康都在这里',
  pic_url: illustration('family', 'leaf', { width: 500, height: 400 }),
}
