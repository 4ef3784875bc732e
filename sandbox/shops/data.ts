import type { FoundShop } from '../../contract/records/search'
import { shopLogo } from '../pictures/logos'

export type Shop = Omit<FoundShop, 'goods_sales' | 'coupon' | 'goods_list'>

/** The platform's own counter stands among the shops under 0. */
export const shops: Shop[] = [
  {
    id: 0,
    name: '霁禾自营',
    logo: shopLogo('霁禾', 'leaf'),
    label: '官方',
    bg_color: '#0aa574',
    score: 5,
    fictitious_follow: 186_000,
  },
  {
    id: 1,
    name: '云岫本草旗舰店',
    logo: shopLogo('云岫', 'clay'),
    label: '品牌',
    bg_color: '#a0573f',
    score: 5,
    fictitious_follow: 42_300,
  },
  {
    id: 2,
    name: '鹤庐滋补旗舰店',
    logo: shopLogo('鹤庐', 'wine'),
    label: '品牌',
    bg_color: '#8f2a3a',
    score: 5,
    fictitious_follow: 35_800,
  },
  {
    id: 3,
    name: '睿衡医疗器械专营店',
    logo: shopLogo('睿衡', 'slate'),
    label: '官方',
    bg_color: '#3d5a73',
    score: 4,
    fictitious_follow: 28_600,
  },
  {
    id: 4,
    name: '初禾母婴生活馆',
    logo: shopLogo('初禾', 'coral'),
    label: '品牌',
    bg_color: '#ffffff',
    score: 5,
    fictitious_follow: 61_200,
  },
  {
    id: 5,
    name: '沁舒个护官方店',
    logo: shopLogo('沁舒', 'rose'),
    label: '',
    bg_color: '#ffffff',
    score: 4,
    fictitious_follow: 17_900,
  },
  {
    id: 6,
    name: '禾邻大药房',
    logo: shopLogo('禾邻', 'plum'),
    label: '',
    bg_color: '#ffffff',
    score: 4,
    fictitious_follow: 9_400,
  },
]

export const shopOf = (id: number) => shops.find((shop) => shop.id === id) ?? shops[0]
