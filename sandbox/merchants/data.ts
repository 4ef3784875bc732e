/*
 * Holds what a future merchant is asked for: level, deposit and the form of each type. `forms`
 * decides which types are open, since a type without a form is refused, and each type there needs
 * a deposit under the same key. Answers are held against these same entries, items by their id,
 * options and certificates by their name.
 */
import type { Certificate, MerchantCategory, MerchantFormItem, MerchantLevel } from '../../contract/records/merchant'

export const levels: MerchantLevel[] = [
  { id: 1, name: '旗舰店' },
  { id: 2, name: '专营店' },
  { id: 3, name: '普通店铺' },
]

/** In fen. */
export const deposits: Record<number, number> = { 1: 2000_00, 3: 5000_00 }

/**
 * A certificate has no id and is matched by `name`, so the names within one category must differ.
 */
const picture = (name: string): Certificate => ({ type: 'uploadImg', name, default: '' })
const deadline = (name: string): Certificate => ({ type: 'deadline', name, default: '', deadline_date: '' })

/**
 * Shared by categories 3, 4 and 7. Whoever applies for several of them sends the licence with
 * each, but pictures are filed by name, so one remains, the last.
 */
const food = [picture('食品经营许可证'), deadline('食品经营许可证有效期')]

/** Each has the id of the goods' category that it opens. */
const categories: MerchantCategory[] = [
  { id: 1, mch_cat_name: '家庭常备', relation_qualifications_form: [picture('药品经营许可证'), deadline('药品经营许可证有效期'), picture('执业药师注册证')] },
  { id: 3, mch_cat_name: '营养保健', relation_qualifications_form: food },
  { id: 4, mch_cat_name: '滋补养生', relation_qualifications_form: food },
  { id: 5, mch_cat_name: '医疗器械', relation_qualifications_form: [picture('医疗器械经营备案凭证')] },
  { id: 6, mch_cat_name: '个人护理', relation_qualifications_form: [picture('化妆品备案凭证')] },
  { id: 7, mch_cat_name: '母婴健康', relation_qualifications_form: food },
]

/**
 * Opens both forms and takes the ids 1 and 2, which the items after it must not use again.
 */
const licence: MerchantFormItem[] = [
  { id: 1, type: 'uploadImg', name: '营业执照', required: 1, default: '' },
  { id: 2, type: 'deadline', name: '营业执照有效期', required: 1, default: '', deadline_date: '' },
]

/**
 * Options start unselected; an answer marks its choice with 1 and is compared by name, so two
 * options of one item need different names.
 */
const options = (...names: string[]) => names.map((name) => ({ name, is_selected: 0 }))

/** What is asked of each type of merchant beside contact, shop and address. */
export const forms: Record<number, MerchantFormItem[]> = {
  1: [
    ...licence,
    { id: 3, type: 'select', name: '经营类目', required: 1, default: '', default_list: categories, index: '' },
    { id: 4, type: 'radio', name: '主体类型', required: 1, default: '', default_list: options('企业', '个体工商户') },
    { id: 5, type: 'checkbox', name: '配送方式', required: 1, default: '', default_list: options('快递', '同城配送', '到店自提') },
    { id: 6, type: 'time', name: '每日截单', required: 0, default: '' },
    { id: 7, type: 'date', name: '计划开业', required: 0, default: '' },
    { id: 8, type: 'text', name: '主营品牌', required: 0, tip: '有代理品牌的请填写', default: '' },
    { id: 9, type: 'textarea', name: '店铺简介', required: 0, tip: '用几句话介绍您的店铺，顾客会看到', default: '' },
  ],
  3: [
    ...licence,
    { id: 3, type: 'select', name: '供货类目', required: 1, default: '', default_list: categories, index: '' },
    { id: 9, type: 'textarea', name: '供货说明', required: 0, tip: '产能、起订量和发货地', default: '' },
  ],
}

/** Its answer stands on the page of the new shop. */
export const SUMMARY = 9
