import type { Channel } from '../../contract/records/channel'
import type { Call } from '../serve'
import { block, decorate, gap, goodsBlock, lookOf, opens, slide, title, turning, type Draft } from '../storefront/blocks'
import { couponBlock } from '../storefront/coupons'
import { illustration } from '../pictures/scenes'

const category = (id: number) => `/pages/goodsList/goodsList?id=${id}`

const chronic = (call: Call): Draft[] => [
  turning(
    slide({ title: '血压管家', subtitle: '在家测 心里有数', action: '选一台', tone: 'teal', products: [lookOf('上臂式电子血压计')] }, category(51), 81),
    slide({ title: '慢病用药 按时送到', subtitle: '药师审方 到期提醒', action: '去看看', tone: 'rose', subject: 'heart' }, category(2), 82),
  ),
  block('modal', {
    show: 0,
    status: 1,
    list: [
      {
        ...opens('/pages/coupon-list/coupon-list', '慢病关爱礼'),
        pic_url: illustration('elders', 'coral', { width: 900, height: 1100, title: '慢病关爱礼' }),
      },
    ],
  }),
  couponBlock(call, 2, [601, 603]),
  title('每天测一测', '数据自动记下来'),
  goodsBlock(call, [{ name: '监测', ids: [5001, 5006, 5016] }], { list_style: 1 }),
  title('关节与心脏', '长期养护的好帮手'),
  goodsBlock(call, [{ name: '养护', ids: [3019, 3015, 3012, 3008, 5024, 5027] }], { list_style: 2 }),
  gap(30),
]

const seasons = (call: Call): Draft[] => [
  turning(
    slide({ title: '四季养生', subtitle: '顺着节气 慢慢调理', action: '看看怎么吃', tone: 'amber', subject: 'herbs' }, category(4), 83),
    slide({ title: '一杯好茶', subtitle: '草本配方 清清爽爽', action: '选一款', tone: 'leaf', subject: 'tea' }, category(42), 84),
  ),
  couponBlock(call, 1, [602, 611]),
  title('花草茶', '一天一杯'),
  goodsBlock(call, [{ name: '花草茶', ids: [4011, 4015, 4018, 4022] }], { list_style: 2 }),
  title('参茸滋补', '产地直采'),
  goodsBlock(call, [{ name: '滋补', ids: [4001, 4004, 4006, 4009, 4031, 4033] }], { list_style: 3 }),
  gap(30),
]

const channels: Record<number, [info: string, drafts: (call: Call) => Draft[]]> = {
  1: ['慢病管理', chronic],
  2: ['四季养生', seasons],
}

export function channelPage(call: Call, id: number): Channel | undefined {
  if (!channels[id]) return undefined
  const [info, drafts] = channels[id]
  const { template, time_all } = decorate(id, info, drafts(call))
  return { template, time_all, info }
}
