/*
 * Holds the texts of the app's articles as light markup, which `article` turns into HTML while the
 * module loads. The legal texts come ready from `./legal` and are gathered with those written
 * here. `sampleArticles` is the pool for a lookup by id, `listedArticles` groups by category
 * number, and `ruleList` carries the ids and titles of the rules without their text.
 */
import { illustration } from '../pictures/scenes'
import { article, type SampleArticle } from './article'
import { distributorAgreement, privacyPolicy, promoterAgreement, userAgreement } from './legal'

/**
 * Stands on a line of its own in a text: `toHtml` keeps the tag as it is and wraps it in a
 * paragraph, since it starts with neither `## ` nor `- `.
 */
const picture = (address: string) => `<img src="${address}" style="width:100%;border-radius:12px">`

const aboutUs = article(
  'about_us',
  '公司简介',
  `
${picture(illustration('family', 'leaf'))}
霁禾健康创立于2015年，从一家社区药房起步，如今在全国十二个城市开设了三百多家门店，为超过八百万个家庭提供用药和健康服务。
“霁”是雨过天晴，“禾”是生生不息。我们相信，好的健康服务就像天晴后的田野，让人安心，也给人希望。
## 我们做什么
- 正品好药：所有药品均来自持证企业，批号可查，冷链全程记录。
- 专业陪伴：两千多名执业药师和合作医生在线解答，从怎么选到怎么吃。
- 就近方便：当天发货，附近门店可自提。
- 长久照护：健康百科、智能手表和家人档案，帮您把小毛病挡在门外。
## 我们坚持什么
不卖说不清来历的药，不夸大商品的作用，不向您推荐不需要的东西。
`,
)

const rules: SampleArticle[] = [
  article(
    301,
    '退换货规则',
    `
## 可以退换的情形
- 商品破损、错发、漏发，或者存在质量问题。
- 非药品类商品签收后七日内，包装完好、不影响二次销售。
## 不予退换的情形
- 药品一经售出，除质量问题外不予退换。
- 已拆封的计生、护理、隐形眼镜等贴身用品。
- 定制商品和已经使用的虚拟商品。
## 如何申请
在“我的-我的订单”中打开订单，点击“申请售后”，填写原因并上传照片。商家会在四十八小时内处理，退款在同意后一至七个工作日内原路退回。
`,
  ),
  article(
    302,
    '配送说明',
    `
## 配送方式
- 快递配送：每日17:00前付款的订单当日发出，一般二至四日送达。
- 到店自提：下单后凭提货码到所选门店领取，商品为您保留七日。
## 运费
单笔满88元包邮；不足88元收取运费6元。偏远地区的运费以结算页为准。
`,
  ),
  article(
    303,
    '优惠券使用规则',
    `
- 每笔订单每个店铺限用一张优惠券，不兑换现金，不找零。
- 优惠券只能用于券面注明的商品，处方药不参加满减。
- 未付款取消订单，优惠券会自动退回；已过有效期的不再补发。
- 部分退款时，优惠金额按商品价格比例分摊。
`,
  ),
  article(
    304,
    '积分规则',
    `
- 每消费1元获得1积分，确认收货后到账。
- 每日签到、完成任务也可以获得积分。
- 100积分抵1元，结算时可以抵扣，处方药订单除外。
- 积分自获得之日起一年内有效，到期自动清零。
`,
  ),
  article(
    305,
    '处方药购买须知',
    `
- 购买处方药需要提供有效处方，或者在线问诊后由医生开具电子处方。
- 请准确选择用药人，并如实填写病史、过敏史和肝肾功能情况。
- 药师审核通过后才会发货；审核不通过的订单全额退款。
- 请在医生或者药师指导下使用，切勿自行增减剂量。
`,
  ),
]

const autumnCare = article(
  201,
  '秋冬养护季活动说明',
  `
${picture(illustration('tea', 'amber'))}
天气转凉，是感冒和呼吸道疾病的高发季节。霁禾健康为您备好家庭常备药、营养滋补和健康器械，其中自营营养保健和滋补养生满199元减50元。
## 活动时间
2026年10月8日至2027年1月31日
## 参加方法
- 活动商品带有“满减”标记，结算时自动减免，每笔订单减一次。
- 可与店铺优惠券同时使用；处方药和特价商品除外。
## 药师提醒
常备药不是囤药。家里备好退热、止泻、抗过敏、外伤处理四类就够用，每半年检查一次有效期。
`,
)

export const groupRules = article(
  306,
  '拼团规则',
  `
- 选择拼团商品付款即可开团，也可以参加别人的团。
- 开团后24小时内邀请到足够的好友付款，拼团成功，商家安排发货。
- 24小时内人数不足，拼团失败，已付的款项原路退回。
- 拼团进行中的订单不能申请退款，也不会发货。
- 每人在同一个团里只能占一个名额。
`,
)

/**
 * An id must occur once here, numbers and keys alike, because the lookup stops at the first match.
 */
export const sampleArticles: SampleArticle[] = [
  privacyPolicy,
  userAgreement,
  promoterAgreement,
  distributorAgreement,
  aboutUs,
  autumnCare,
  groupRules,
  ...rules,
]

/** Articles that pages ask for by the category of their kind. */
export const listedArticles: Record<number, SampleArticle[]> = { 10: [promoterAgreement] }

/**
 * Derived from `rules`, so a new rule shows up here and in the pool at once. `groupRules` can be
 * looked up but is not in this list.
 */
export const ruleList = { cat_name: '相关规则', list: rules.map(({ id, title }) => ({ id, title })) }
