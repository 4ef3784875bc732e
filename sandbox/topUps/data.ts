/*
 * The stock of the top-up counter: phone amounts with their tips, and memberships grouped by
 * category. The tables are built once on load through small helpers, which derive what the rows
 * leave out, such as the fast or slow list and the ids of the faces.
 */
import type { PhoneOffer } from '../../contract/records/topUps'
import { shopLogo } from '../pictures/logos'
import type { Tone } from '../pictures/colours'

const AMOUNT = 1
/**
 * Not the same scale as RATE in the coupons module, which is 1 there.
 */
const RATE = 2

/** An amount for phones; `isFast` tells the list that it stands in. */
export interface PhoneAmount extends PhoneOffer {
  id: number
  isFast: boolean
  isSoldOut?: boolean
}

/**
 * The id alone decides the list: 1 to 9 are fast, 10 and above slow. A new fast amount therefore
 * needs a free id below 10.
 */
const amount = (id: number, price: number, discount: number, discount_price: number): PhoneAmount => ({
  id,
  isFast: id < 10,
  price,
  discount,
  discount_price,
})

/**
 * Shown in this order within each list. A sold-out amount stays in the table, so it is still
 * listed but cannot be bought.
 */
export const phoneAmounts: PhoneAmount[] = [
  amount(1, 30, AMOUNT, 0),
  amount(2, 50, AMOUNT, 0.5),
  amount(3, 100, RATE, 9.9),
  amount(4, 200, RATE, 9.9),
  amount(5, 300, RATE, 9.8),
  { ...amount(6, 500, RATE, 9.8), isSoldOut: true },
  amount(11, 50, AMOUNT, 1.5),
  amount(12, 100, RATE, 9.5),
  amount(13, 200, RATE, 9.5),
  amount(14, 300, RATE, 9.4),
]

const notes = {
  fast: ['快充一般在10分钟内到账，高峰时段可能延迟，最长不超过24小时。'],
  slow: ['慢充在72小时内分批到账，到账期间请勿在其他渠道重复充值。'],
}

/**
 * The note for the speed comes first and the two common ones follow, numbered from 1, so both
 * lists get three paragraphs. The texts go into the HTML as they are; a note with `<` or `&` would
 * need escaping.
 */
export const tipsFor = (isFast: boolean) =>
  [...notes[isFast ? 'fast' : 'slow'], '支持中国移动、中国联通、中国电信和中国广电的手机号码。', '携号转网、虚拟运营商号段可能充值失败，失败后款项原路退回。']
    .map((note, i) => `<p>${i + 1}. ${note}</p>`)
    .join('')

export interface Face {
  id: number
  name: string
  /** In yuan, like the price that is struck through. */
  price: number
  listPrice: number
  /**
   * Pieces left; 0 is a real value here, as with the weekly card of 晴川视频.
   */
  stock: number
}

/** A membership elsewhere, or a code for one. */
export interface Rights {
  id: number
  name: string
  picture: string
  isCode: boolean
  faces: Face[]
}

/**
 * Raised before use, so the first face gets 101. It has to stand above the table, whose rows count
 * it up while the module loads.
 */
let lastFace = 100

/**
 * The stock defaults to 200 only when left out; an explicit 0 stays 0. Face ids run on across all
 * memberships: the four faces of the first get 101 to 104, the next starts at 105. A face inserted
 * in the middle shifts the ids of those after it.
 */
const rights = (id: number, name: string, sign: string, tone: Tone, faces: [string, number, number, stock?: number][], isCode = false): Rights => ({
  id,
  name,
  picture: shopLogo(sign, tone),
  isCode,
  faces: faces.map(([face, price, listPrice, stock = 200]) => ({ id: ++lastFace, name: face, price, listPrice, stock })),
})

export const rightsCategories: { id: number; name: string; goods: Rights[] }[] = [
  {
    id: 1,
    name: '影音会员',
    goods: [
      rights(11, '晴川视频', '晴川', 'sea', [['月卡', 22, 30], ['季卡', 58, 78], ['年卡', 198, 258], ['周卡', 8.8, 12, 0]]),
      rights(12, '山雀音乐', '山雀', 'leaf', [['月卡', 9.9, 15], ['季卡', 28, 45], ['年卡', 99, 168]]),
      rights(13, '萤火听书', '萤火', 'amber', [['月卡', 15, 25], ['年卡', 138, 218]]),
      rights(14, '星野动画', '星野', 'indigo', [['月卡', 13.9, 25], ['季卡', 39, 68]]),
      rights(15, '蓝岬纪录片', '蓝岬', 'teal', [['月卡', 11, 18], ['年卡', 108, 188]]),
      rights(16, '小鹿儿歌', '小鹿', 'coral', [['月卡', 8, 15], ['年卡', 78, 128]]),
      rights(17, '半日电台', '半日', 'rose', [['月卡', 6, 12]]),
      rights(18, '云幕影院', '云幕', 'slate', [['月卡', 18, 28], ['季卡', 49, 78]]),
      rights(19, '鲸跃体育', '鲸跃', 'sea', [['月卡', 25, 38], ['赛季卡', 128, 198]]),
      rights(20, '拾音K歌', '拾音', 'plum', [['月卡', 12, 20]]),
      rights(21, '野渡短剧', '野渡', 'wine', [['周卡', 5.9, 9.9], ['月卡', 16, 25]]),
    ],
  },
  {
    id: 2,
    name: '健康运动',
    goods: [
      rights(31, '跃动健身', '跃动', 'coral', [['月卡', 16, 25], ['季卡', 45, 68], ['年卡', 158, 238]]),
      rights(32, '静坐冥想', '静坐', 'teal', [['月卡', 12, 22], ['年卡', 98, 178]]),
      rights(33, '轻食计划兑换码', '轻食', 'leaf', [['7天码', 9.9, 19.9], ['30天码', 29, 49]], true),
    ],
  },
  {
    id: 3,
    name: '阅读学习',
    goods: [
      rights(41, '青页读书', '青页', 'leaf', [['月卡', 12, 19], ['年卡', 118, 198]]),
      rights(42, '朝闻课堂兑换码', '朝闻', 'amber', [['单课码', 19, 39]], true),
    ],
  },
]

export const accountTips = [
  '请填写需要充值的平台绑定的手机号，充值后权益直接到账。',
  '一般10分钟内到账，高峰期可能延迟，请耐心等待。',
  '虚拟商品充值成功后不支持退换。',
]

export const codeTips = [
  '付款成功后，兑换码显示在订单详情的“充值号码”处。',
  '请在有效期内到对应平台的“兑换中心”输入使用，每个兑换码只能使用一次。',
  '虚拟商品售出后不支持退换。',
]
