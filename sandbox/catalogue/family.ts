import type { Tone } from '../pictures/colours'
import type { GoodsLook } from '../pictures/goods'
import type { BrandName } from './brands'

export const groupIds = { 规格: 1, 口味: 2, 颜色: 3, 尺码: 4, 压力: 5, 位置: 6, 包装: 7, 城市: 8 }

export type GroupName = keyof typeof groupIds

/** What may speak against a medicine. Nobody tells how far an illness or a pregnancy has gone, so any degree counts. */
export type Condition =
  | '怀孕或备孕'
  | '哺乳'
  | '肝病'
  | '肾病'
  | '胃溃疡'
  | '胃病'
  | '出血'
  | '服用抗凝药'
  | '服用硫唑嘌呤'
  | '心脏病'
  | '高血压'
  | '糖尿病'
  | '哮喘'
  | '甲亢'
  | '青光眼'
  | '前列腺增生'
  | '肠梗阻'
  | '皮肤感染'
  | '饮酒'

/** What forbids a medicine, beside an allergy to what it consists of. */
export interface Forbidding {
  notFor?: Condition[]
  /** Allergies to these are allergies to this medicine, too. */
  relatives?: string[]
}

/** The facts of a medicine. */
export interface Drug extends Forbidding {
  /** Free medicines carry a red or green sign; `rx` needs a prescription. */
  mark: 'otc-red' | 'otc-green' | 'rx'
  /** How, how often and how much. */
  use: [string, string, string]
  component: string
  /** What else people call the complaints that it helps against, beside its family's words. */
  eases?: string[]
  /** In years: from which age on, and below which, it may be named; for children only where this says so, or their own shelf. */
  ages?: [from: number, below: number]
  taboo?: string
  effects?: string
}

/** One kind of article, which several brands make. */
export interface Family {
  name: string
  /** Of the third level. */
  category: number
  /** The leading brand first. */
  brands: BrandName[]
  look: [shape: GoodsLook['shape'], tone: Tone, contents?: GoodsLook['contents']]
  /** Each size with the leading brand's price in yuan. */
  sizes: Record<string, number>
  /** Further things to choose. */
  choices?: Partial<Record<GroupName, string[]>>
  /** Combinations that are gone, their values joined by spaces. */
  soldOut?: string[]
  /** A few signs for the pack. */
  claim: string
  /** What it is for, as a sentence without its end. */
  helps: string
  /** What people look for when they need it, the plainest first. */
  words: string[]
  points: string[]
  drug?: Drug
  /** No parcel: a service that is used by its code. */
  service?: true
  /** Stands on no shelf: one piece goes to whoever holds an F-code for it. */
  byCode?: true
  /** Likewise: one piece goes for nothing to whoever has grown it in the herb garden. */
  grown?: true
}

/** Nobody can just buy it. */
export const isReserved = ({ byCode, grown }: Family) => !!(byCode || grown)
