import { plainText } from '@/utils/plainText'
import type { DrugFacts, GoodsRecord } from '@contract/records/goodsRecord'

export interface Fact {
  title: string
  text: string
}

/** How, how often and how much, as far as that is known. */
export const usageOf = ({ take_direction, take_frequence, take_dose }: DrugFacts) =>
  [take_direction, take_frequence, take_dose].filter(Boolean).join('，')

const known = (facts: [title: string, text: string][]): Fact[] =>
  facts.filter(([, text]) => text).map(([title, text]) => ({ title, text }))

const purpose = ({ functional_indications }: DrugFacts): [string, string] => ['功能主治', functional_indications]

const drugFacts = (drug: DrugFacts): [string, string][] => [
  purpose(drug),
  ['用法用量', usageOf(drug)],
  ['禁忌', drug.taboo],
  ['不良反应', drug.adverse_reactions],
  ['有效期', drug.validity_period],
  ['成份', drug.component],
  ['包装规格', drug.specification],
  ['剂型', drug.form_type],
  ['批准文号', drug.approval_no],
  ['药品注册证书编号', drug.registration_number],
  ['上市许可持有人', drug.listing_permit_holder],
  ['生产企业', drug.manufacturer],
]

/** The instructions in one line. Only free medicines may tell more than what they are for. */
export const medicationTips = (goods: GoodsRecord) =>
  known(Number(goods.is_recipe) === 0 ? [...drugFacts(goods), ['温馨提示', plainText(goods.tips)]] : [purpose(goods)])

/** The whole instructions but for the `tips`, which are HTML. */
export const instructionsOf = (goods: GoodsRecord) =>
  known([['药品通用名称', goods.medicine_name], ['品牌', goods.brand_name], ...drugFacts(goods)])
