import type { Tone } from '../pictures/colours'

interface BrandFacts {
  id: number
  /** The company printed on the pack. */
  maker: string
  /** The shop that sells it; without one the platform does. */
  shop?: number
  tone: Tone
  /** Its prices against those of the leading brand. */
  level: number
}

export const brands = {
  霁禾: { id: 1, maker: '霁禾制药（安宁）有限公司', tone: 'leaf', level: 1 },
  禾康: { id: 2, maker: '禾康营养科技股份有限公司', tone: 'amber', level: 0.92 },
  云岫: { id: 3, maker: '云岫本草药业有限公司', shop: 1, tone: 'clay', level: 1.18 },
  鹤庐: { id: 4, maker: '鹤庐国药股份有限公司', shop: 2, tone: 'wine', level: 1.36 },
  睿衡: { id: 5, maker: '睿衡医疗科技有限公司', shop: 3, tone: 'slate', level: 1.22 },
  海澄: { id: 6, maker: '海澄生物工程有限公司', tone: 'sea', level: 1.08 },
  初禾: { id: 7, maker: '初禾母婴用品有限公司', shop: 4, tone: 'coral', level: 1.15 },
  沁舒: { id: 8, maker: '沁舒健康护理用品有限公司', shop: 5, tone: 'rose', level: 1.1 },
  安澈: { id: 9, maker: '安澈药业集团有限公司', tone: 'indigo', level: 0.86 },
  康澜: { id: 10, maker: '康澜制药有限公司', tone: 'teal', level: 0.78 },
  禾邻: { id: 11, maker: '禾邻大药房连锁有限公司', shop: 6, tone: 'plum', level: 0.72 },
} satisfies Record<string, BrandFacts>

export type BrandName = keyof typeof brands

export const brandFacts = (name: BrandName): BrandFacts => brands[name]
