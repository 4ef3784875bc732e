/*
 * Finds the first gap in an application and answers with its message, or with undefined when there
 * is none. The fixed fields come first, then the address's longitude, then the listed items in
 * their order; `firstOf` stops at the first message, so the user hears of one gap at a time.
 */
import type { Certificate, DeadlineItem, MerchantFormItem } from '@contract/records/merchant'
import { mobilePattern } from '@/utils/phoneNumber'
import type { ApplicationForm } from './applicationForm'
import { chosenCategory, UNTIL_A_DAY } from './categories'

type Rule = [field: 'realname' | 'tel' | 'name' | 'detailAddress' | 'servicetel', fits: (text: string) => boolean, message: string]

const isThere = (text: string) => !!text

/**
 * Order matters: an empty `realname` fails both of its rules, and the first one's message wins. A
 * single character passes the first and fails the second.
 */
const rules: Rule[] = [
  ['realname', isThere, '请输入联系人'],
  ['realname', (text) => text.length >= 2, '请输入正确的联系人名称'],
  ['tel', isThere, '请输入联系电话'],
  ['tel', (text) => mobilePattern.test(text), '请输入正确的手机号'],
  ['name', isThere, '请输入店铺名称'],
  ['detailAddress', isThere, '请输入详细地址'],
  ['servicetel', isThere, '请输入客服电话'],
]

function deadlineProblem({ name, default: chosen, deadline_date }: Certificate | DeadlineItem) {
  if (!chosen) return `请选择${name}`
  // Only the choice `UNTIL_A_DAY` needs a date; other choices pass without one.
  return Number(chosen) === UNTIL_A_DAY && !deadline_date ? `请选择${name}到期时间` : undefined
}

function certificateProblem(certificate: Certificate) {
  if (certificate.type === 'deadline') return deadlineProblem(certificate)
  return certificate.type === 'uploadImg' && !certificate.default ? `请上传${certificate.name}` : undefined
}

const verbs: Partial<Record<MerchantFormItem['type'], string>> = { time: '请选择', date: '请选择', uploadImg: '请上传' }
const known = new Set<string>(['text', 'textarea', 'time', 'date', 'radio', 'checkbox', 'uploadImg', 'deadline', 'select'])

function itemProblem(item: MerchantFormItem): string | undefined {
  // Optional items and types outside `known` pass even when empty.
  if (Number(item.required) !== 1 || !known.has(item.type)) return undefined
  switch (item.type) {
    case 'radio':
    case 'checkbox':
      return item.default_list.some(({ is_selected }) => Number(is_selected) === 1) ? undefined : `请选择${item.name}`
    case 'deadline':
      return deadlineProblem(item)
    case 'select': {
      const category = chosenCategory(item)
      // A chosen category is not enough: the certificates it asks for are checked too.
      return category ? firstOf(category.relation_qualifications_form, certificateProblem) : `请选择${item.name}`
    }
    default:
      // Spaces alone or an empty array count as unfilled, while the number 0 becomes `0` and
      // passes.
      return String(item.default).trim() ? undefined : (verbs[item.type] ?? '请填写') + item.name
  }
}

function firstOf<Entry>(entries: Entry[], problemOf: (entry: Entry) => string | undefined) {
  for (const entry of entries) {
    const problem = problemOf(entry)
    if (problem) return problem
  }
}

/** What an application lacks first, from top to bottom. */
export const applicationProblem = (form: ApplicationForm, list: MerchantFormItem[]): string | undefined =>
  firstOf(rules, ([field, fits, message]) => (fits(form[field].trim()) ? undefined : message)) ??
  (form.address_position.longitude ? undefined : '请选择地址') ??
  firstOf(list, itemProblem)
