import type { FullReduction } from '../../contract/records/goods'
import type { BrandName } from './brands'

/** A lower price for some articles of some brands, under a name of its own. */
interface Campaign {
  name: string
  label: string
  /** Stands as a picture before the names. */
  badge?: string
  /** In tenths: 8.5 = 85 %. */
  rate: number
  link: string
  families: string[]
  brands: BrandName[]
}

export const campaigns: Campaign[] = [
  {
    name: '换季护理节',
    label: '换季价',
    rate: 8.5,
    link: '/pages/specialTopic/specialTopic?page_id=2',
    families: ['感冒灵颗粒', '川贝枇杷膏', '氯雷他定片', '生理性海水鼻腔喷雾', '秋梨膏', '一次性医用外科口罩', '红外额温枪'],
    brands: ['霁禾', '海澄', '鹤庐'],
  },
  {
    name: '爸妈健康月',
    label: '孝心价',
    badge: '爸妈优选',
    rate: 8.8,
    link: '/pages/specialTopic/specialTopic?page_id=4',
    families: ['上臂式电子血压计', '氨糖软骨素钙片', '健康手表', '碳酸钙D3片', '指夹式血氧仪'],
    brands: ['霁禾', '睿衡', '海澄', '禾康'],
  },
  {
    name: '睡个好觉',
    label: '晚安价',
    rate: 8,
    link: '/pages/specialTopic/specialTopic?page_id=3',
    families: ['褪黑素维生素B6片', '酸枣仁百合茶'],
    brands: ['禾康', '云岫'],
  },
]

export interface Reduction extends FullReduction {
  name: string
  /** Of the first level. */
  categories: number[]
  /** Whose goods take part; 0 = the platform's own. */
  shop: number
}

export const reductions: Reduction[] = [
  { full_id: 1, name: '满199减50', full_price: 199, type: 1, cut_price: 50, categories: [3, 4], shop: 0 },
  { full_id: 2, name: '满399打8折', full_price: 399, type: 2, discount: 8, categories: [3, 4], shop: 0 },
  { full_id: 3, name: '满399打9折', full_price: 399, type: 2, discount: 9, categories: [5], shop: 3 },
  { full_id: 4, name: '满150减20', full_price: 150, type: 1, cut_price: 20, categories: [7], shop: 4 },
  { full_id: 5, name: '满99减10', full_price: 99, type: 1, cut_price: 10, categories: [6], shop: 5 },
]
