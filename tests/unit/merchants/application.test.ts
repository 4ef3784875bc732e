/*
 * Checks the rules of a shop application: which categories an item may still offer, what a changed
 * choice does to the certificates, and which problem is named first. The tests share one list,
 * built anew before each test because the steps change its items in place. A choice is an index
 * into the item's current offer, so the offer is refreshed before an id is looked up in it.
 */
import type { CategoryItem, MerchantFormItem } from '@contract/records/merchant'
import { forms } from '@sandbox/merchants/data'
import { beforeEach, expect, test } from 'vitest'
import { emptyForm } from '@/domain/merchants/applicationForm'
import { applicationProblem } from '@/domain/merchants/applicationProblem'
import { addedCategory, categoryTemplate, chooseCategory, chosenCategory, freshForm, offerCategories } from '@/domain/merchants/categories'

let list: MerchantFormItem[]
let template: CategoryItem
let first: CategoryItem

beforeEach(() => {
  list = freshForm(forms[1]!)
  template = categoryTemplate(list)!
  first = list[2] as CategoryItem
})

function add() {
  const item = addedCategory(template)
  list.push(item)
  return item
}

/**
 * Refreshes the item's `default_list` against the whole list and returns its ids, so `indexOf(4)`
 * on the result is the index that `chooseCategory` expects.
 */
const offered = (item: CategoryItem) => {
  offerCategories(list, item, template)
  return item.default_list.map(({ id }) => id)
}

test('no category can be chosen twice, and one that is given up is offered again', () => {
  const [second, third] = [add(), add()]
  chooseCategory(first, offered(first).indexOf(4))
  chooseCategory(second, offered(second).indexOf(5))
  expect(offered(third)).toEqual([1, 3, 6, 7])
  // An item keeps its own choice on offer: `first` still sees 4, but not the 5 held by `second`.
  expect(offered(first)).toEqual([1, 3, 4, 6, 7])
  chooseCategory(first, offered(first).indexOf(1))
  expect(offered(third)).toEqual([3, 4, 6, 7])
  expect(offered(second)).toEqual([3, 4, 5, 6, 7])
})

test('only another category takes the certificates away', () => {
  chooseCategory(first, offered(first).indexOf(4))
  const [picture, validity] = chosenCategory(first)!.relation_qualifications_form
  Object.assign(picture!, { default: '/uploads/1.jpg' })
  Object.assign(validity!, { default: 2, deadline_date: '2030-01-31' })
  const certificates = () => chosenCategory(first)!.relation_qualifications_form.map((one) => one.deadline_date || one.default)

  chooseCategory(first, offered(first).indexOf(4))
  expect(certificates()).toEqual(['/uploads/1.jpg', '2030-01-31'])
  // Going to 3 and back to 4 brings a blank set of certificates, whereas choosing 4 again above
  // kept the filled one.
  for (const id of [3, 4]) chooseCategory(first, offered(first).indexOf(id))
  expect(certificates()).toEqual(['', 1])
})

test('an application says what it lacks, from top to bottom', () => {
  const form = emptyForm()
  const answer = <Item extends MerchantFormItem>(place: number, change: Partial<Item>) => Object.assign(list[place]!, change)
  const steps: [string, () => unknown][] = [
    ['请输入联系人', () => (form.realname = '林')],
    ['请输入正确的联系人名称', () => (form.realname = '林小满')],
    ['请输入联系电话', () => (form.tel = '1380000')],
    ['请输入正确的手机号', () => (form.tel = '13800001001')],
    ['请输入店铺名称', () => (form.name = '小满好物')],
    ['请输入详细地址', () => (form.detailAddress = '听荷路9号')],
    ['请输入客服电话', () => (form.servicetel = '0571-88880000')],
    ['请选择地址', () => (form.address_position = { province: '浙江省', city: '杭州市', district: '西湖区', longitude: 120.1, latitude: 30.2 })],
    ['请上传营业执照', () => answer(0, { default: '/uploads/1.jpg' })],
    ['请选择经营类目', () => chooseCategory(first, 3)],
    ['请上传医疗器械经营备案凭证', () => (chosenCategory(first)!.relation_qualifications_form[0]!.default = '/uploads/2.jpg')],
    ['请选择主体类型', () => answer(3, { default_list: [{ name: '企业', is_selected: 1 }] })],
    ['请选择配送方式', () => answer(4, { default_list: [{ name: '快递', is_selected: 1 }] })],
  ]
  for (const [problem, mend] of steps) {
    // The problem is expected before its step is mended, so each mend has to uncover exactly the
    // next text in the table.
    expect(applicationProblem(form, list)).toBe(problem)
    mend()
  }
  expect(applicationProblem(form, list)).toBeUndefined()
  // Value 2 makes the validity of the licence depend on an end date, which this item lacks.
  answer(1, { default: 2 })
  expect(applicationProblem(form, list)).toBe('请选择营业执照有效期到期时间')
})
