import type { CategoryItem, Certificate, MerchantFormItem } from '@contract/records/merchant'

export const FOREVER = 1
export const UNTIL_A_DAY = 2

const copy = <Value>(value: Value): Value => JSON.parse(JSON.stringify(value))

const isCategory = (item: MerchantFormItem): item is CategoryItem => item.type === 'select'
const isSame = (one: unknown, other: unknown) => String(one) === String(other)

export const chosenCategory = ({ default: chosen, default_list }: CategoryItem) =>
  chosen === '' ? undefined : default_list.find(({ id }) => isSame(id, chosen))

function clear(certificate: Certificate) {
  certificate.default = certificate.type === 'deadline' ? FOREVER : ''
  if (certificate.type === 'deadline') certificate.deadline_date = ''
}

/** The form as the server asks it, with every document valid for good until the applicant says otherwise. */
export function freshForm(asked: MerchantFormItem[]) {
  const list = copy(asked)
  for (const item of list) {
    const documents = isCategory(item) ? item.default_list.flatMap((one) => one.relation_qualifications_form) : [item]
    for (const one of documents) if (one.type === 'deadline') one.default = FOREVER
  }
  return list
}

/** What further categories are copied from, whatever becomes of the form itself. */
export function categoryTemplate(fresh: MerchantFormItem[]) {
  const last = fresh.filter(isCategory).at(-1)
  return last && copy(last)
}

export const addedCategory = (template: CategoryItem): CategoryItem => ({ ...copy(template), id: '', default: '', index: '' })

/** Offers an item whatever the others have not chosen. Its own choice stays as it is, certificates included. */
export function offerCategories(list: MerchantFormItem[], item: CategoryItem, template: CategoryItem) {
  const own = chosenCategory(item)
  const taken = list.filter(isCategory).flatMap((other) => (other !== item && other.default !== '' ? String(other.default) : []))
  item.default_list = copy(template.default_list)
    .filter(({ id }) => !taken.includes(String(id)))
    .map((category) => (own && isSame(category.id, own.id) ? own : category))
  item.index = own ? item.default_list.indexOf(own) : ''
}

export function chooseCategory(item: CategoryItem, place: number) {
  const [before, chosen] = [chosenCategory(item), item.default_list[place]]
  if (!chosen || chosen === before) return
  before?.relation_qualifications_form.forEach(clear)
  item.index = place
  item.default = chosen.id
}
