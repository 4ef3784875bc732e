/*
 * Describes a partner shop and lists those that are there from the start. The record holds just
 * what is fixed about a shop; its goods, sales and coupon are worked out on request in window.ts.
 * Shops opened later have the same shape and are kept per world in shops.ts, which puts them
 * behind these. Optional fields steer other code: a missing place keeps a shop off the street, and
 * an owner lets it have sample visits.
 */
import type { FoundShop } from '../../contract/records/search'
import type { Tone } from '../pictures/colours'
import { shopLogo } from '../pictures/logos'
import type { Point } from '../stores/nearStores'

/**
 * The three omitted fields depend on the goods and offers of the moment. shopWindow fills them in,
 * so a stored shop can't contradict its own shelves.
 */
export interface Shop extends Omit<FoundShop, 'goods_sales' | 'coupon' | 'goods_list'> {
  /** The user who runs it in the app. */
  ownerId?: number
  /**
   * May be empty, as openShop starts with an empty one. It is not copied into the list of followed
   * shops, where having an address is the mark of the brand's own stores.
   */
  address: string
  /** Where its counter is; a shop without one only ships. */
  place?: Point
  /**
   * Given out by the mch_mobile route once shopAsked has let the shop through, so not for a closed
   * one.
   */
  phone: string
  /**
   * Goes out with the shop's profile, on its front page as well as on its introduction.
   */
  summary: string
  /**
   * Milliseconds since 1970. The samples name their offset, so 10:00+08:00 is 02:00 UTC whatever
   * zone the server runs in. Its day appears in the profile and goes into the number of a drawn
   * certificate.
   */
  openedAt: number
  /** Pictures that its merchant has filed, by their names; those of sample shops are drawn. */
  certificates?: Map<string, string>
  /**
   * Left out for an open shop, never false. A closed one is still found by its id, so followers
   * keep it in their list, but partnerShops passes over it and shopAsked refuses its pages.
   */
  isClosed?: true
  /** Answers the phone and nothing else. */
  hasNoChat?: true
  /** Of whatever is drawn for it. */
  tone: Tone
}

/** The platform's own counter stands among the shops under 0. */
export const sampleShops: Shop[] = [
  {
    id: 0,
    name: '霁禾自营',
    logo: shopLogo('霁禾', 'leaf'),
    tone: 'leaf',
    label: '官方',
    bg_color: '#0aa574',
    score: 5,
    fictitious_follow: 186_000,
    address: '杭州市西湖区听荷路1号霁禾大厦',
    phone: '400-800-1866',
    summary: '霁禾健康的自营药房：执业药师在线审方，药品由自有仓库按温区存放，当天发出。',
    openedAt: Date.parse('2016-03-08T10:00+08:00'),
  },
  {
    id: 1,
    ownerId: 2009,
    name: '云岫本草旗舰店',
    logo: shopLogo('云岫', 'clay'),
    tone: 'clay',
    label: '品牌',
    bg_color: '#a0573f',
    score: 5,
    fictitious_follow: 42_300,
    address: '杭州市西湖区竹径路66号云岫里一层',
    place: { lng: 120.1094, lat: 30.2731 },
    phone: '0571-8706-2201',
    summary: '云岫本草专注草本：产地直采，低温烘干，每一批都留样备查。',
    openedAt: Date.parse('2019-04-18T10:00+08:00'),
  },
  {
    id: 2,
    name: '鹤庐滋补旗舰店',
    logo: shopLogo('鹤庐', 'wine'),
    tone: 'wine',
    label: '品牌',
    bg_color: '#8f2a3a',
    score: 5,
    fictitious_follow: 35_800,
    address: '杭州市上城区清河里118号',
    place: { lng: 120.1633, lat: 30.2462 },
    phone: '0571-8706-2202',
    summary: '三代人做滋补。参茸燕窝按等级分装，配一张写明吃法和禁忌的小卡。',
    openedAt: Date.parse('2018-09-03T10:00+08:00'),
  },
  {
    id: 3,
    name: '睿衡医疗器械专营店',
    logo: shopLogo('睿衡', 'slate'),
    tone: 'slate',
    label: '官方',
    bg_color: '#3d5a73',
    score: 4,
    fictitious_follow: 28_600,
    address: '杭州市滨江区江澜路205号睿衡大厦',
    place: { lng: 120.1968, lat: 30.1897 },
    phone: '0571-8706-2203',
    summary: '家用医疗器械专营，开箱即用，视频教到会为止；整机质保一年，坏了先换后修。',
    openedAt: Date.parse('2019-11-11T10:00+08:00'),
  },
  {
    id: 4,
    name: '初禾母婴生活馆',
    logo: shopLogo('初禾', 'coral'),
    tone: 'coral',
    label: '品牌',
    bg_color: '#ffffff',
    score: 5,
    fictitious_follow: 61_200,
    address: '杭州市西湖区桂雨路39号禾光里二层',
    place: { lng: 120.0958, lat: 30.2902 },
    phone: '0571-8706-2204',
    summary: '陪新手爸妈过头三年。店里的每样东西，我们自己的宝宝都用过。',
    openedAt: Date.parse('2020-06-01T10:00+08:00'),
  },
  {
    id: 5,
    name: '沁舒个护官方店',
    logo: shopLogo('沁舒', 'rose'),
    tone: 'rose',
    label: '',
    bg_color: '#ffffff',
    score: 4,
    fictitious_follow: 17_900,
    address: '杭州市上城区锦屏路72号',
    place: { lng: 120.2107, lat: 30.2528 },
    phone: '0571-8706-2205',
    summary: '温和清洁，少一点添加。敏感肌和孕妇可用的产品都标在第一张图上。',
    openedAt: Date.parse('2020-10-20T10:00+08:00'),
  },
  {
    id: 6,
    name: '禾邻大药房',
    logo: shopLogo('禾邻', 'plum'),
    tone: 'plum',
    label: '',
    bg_color: '#ffffff',
    score: 4,
    fictitious_follow: 9_400,
    address: '杭州市西湖区听荷路8号',
    place: { lng: 120.1023, lat: 30.2839 },
    phone: '0571-8706-2206',
    summary: '楼下的药房搬到了手机里：家里缺什么，寄到家门口。',
    openedAt: Date.parse('2021-03-15T10:00+08:00'),
    hasNoChat: true,
  },
  {
    id: 7,
    name: '晚禾茶饮铺',
    logo: shopLogo('晚禾', 'slate'),
    tone: 'slate',
    label: '',
    bg_color: '#ffffff',
    score: 4,
    fictitious_follow: 860,
    address: '杭州市拱墅区晚晴巷12号',
    phone: '0571-8706-2207',
    summary: '一间安静的茶铺。',
    openedAt: Date.parse('2021-08-08T10:00+08:00'),
    isClosed: true,
  },
]
