import type { CategoryItem, Certificate, FormOption, MerchantFormItem } from '../../contract/records/merchant'
import { refuse } from '../serve'

/** As it came back; nothing of it is certain. */
interface Answered {
  id?: unknown
  type?: string
  default?: unknown
  deadline_date?: unknown
  default_list?: unknown
}

const listIn = <Entry>(value: unknown): Partial<Entry>[] => (Array.isArray(value) ? value.filter((entry) => !!entry) : [])

const FOREVER = 1
const isDay = (text: unknown) => /^\d{4}-\d{2}-\d{2}$/.test(String(text))
const isPicture = (address: unknown) => /^(https?:\/)?\/[^\s]+$/.test(String(address))

function checkDocument({ type, name }: Pick<Certificate, 'type' | 'name'>, answer: Answered = {}) {
  if (type === 'uploadImg' && !isPicture(answer.default)) refuse(`请上传${name}`)
  if (type !== 'deadline' || Number(answer.default) === FOREVER) return
  if (Number(answer.default) !== 2) refuse(`请选择${name}`)
  if (!isDay(answer.deadline_date)) refuse(`请选择${name}到期时间`)
}

function checkItem(item: MerchantFormItem, answer: Answered = {}) {
  if (item.type === 'radio' || item.type === 'checkbox') {
    const chosen = listIn<FormOption>(answer.default_list).filter(({ is_selected }) => Number(is_selected) === 1)
    const isKnown = chosen.every(({ name }) => item.default_list.some((option) => option.name === name))
    if (!chosen.length || !isKnown || (item.type === 'radio' && chosen.length > 1)) refuse(`请选择${item.name}`)
  } else if (item.type === 'uploadImg' || item.type === 'deadline') checkDocument(item, answer)
  else if (!answer.default) refuse(`${item.type === 'date' || item.type === 'time' ? '请选择' : '请填写'}${item.name}`)
}

/** The categories that are applied for, with their certificates; one may ask for several. */
function categoriesIn({ default_list, name, required }: CategoryItem, answers: Answered[]): number[] {
  const chosen = answers.filter((answer) => answer.type === 'select' && answer.default)
  if (required && !chosen.length) refuse(`请选择${name}`)
  const ids = chosen.map((answer) => {
    const category = default_list.find(({ id }) => id === Number(answer.default)) ?? refuse(`请选择${name}`)
    const sent = listIn<CategoryItem['default_list'][number]>(answer.default_list).find(({ id }) => Number(id) === category.id)
    const certificates = listIn<Certificate>(sent?.relation_qualifications_form)
    for (const wanted of category.relation_qualifications_form) {
      checkDocument(wanted, certificates.find((one) => one.name === wanted.name))
    }
    return Number(category.id)
  })
  return [...new Set(ids)]
}

/** Holds the answers against the form that was asked, whatever form they claim to belong to. */
export function readAnswers(form: MerchantFormItem[], sent: unknown[]) {
  const answers = listIn<Answered>(sent)
  const answerTo = ({ id }: Pick<MerchantFormItem, 'id'>) => answers.find((answer) => answer.id && Number(answer.id) === id)
  const categories = form.flatMap((item) => {
    if (item.type === 'select') return categoriesIn(item, answers)
    if (item.required) checkItem(item, answerTo(item))
    return []
  })
  return { categories, textOf: (id: number) => String(answerTo({ id })?.default ?? '').trim() }
}
