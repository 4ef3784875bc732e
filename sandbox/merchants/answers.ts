/*
 * Checks what a merchant sent against the form that was asked, and gives back categories,
 * certificates by name and a reader for free text. The walk goes over the form and not the
 * answers, so that a required item cannot be skipped by leaving it out. Each check returns the
 * pictures to file, or refuses with a message that names the item.
 */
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

/**
 * Anything but an array becomes an empty list, and entries such as null are dropped, so that
 * callers can read fields without a check.
 */
const listIn = <Entry>(value: unknown): Partial<Entry>[] => (Array.isArray(value) ? value.filter((entry) => !!entry) : [])

const FOREVER = 1
const isDay = (text: unknown) => /^\d{4}-\d{2}-\d{2}$/.test(String(text))
/**
 * The group takes `https:/` and leaves the second slash to the rest, so a full address and a path
 * such as `/a.png` both match, while `a.png` does not.
 */
const isPicture = (address: unknown) => /^(https?:\/)?\/[^\s]+$/.test(String(address))

/** A picture of a document, by the name of what it shows. */
type Filed = [name: string, img: string]

function checkDocument({ type, name }: Pick<Certificate, 'type' | 'name'>, answer: Answered = {}): Filed[] {
  if (type === 'uploadImg') return isPicture(answer.default) ? [[name, String(answer.default)]] : refuse(`请上传${name}`)
  if (Number(answer.default) === FOREVER) return []
  // The other choice is 2, which needs a day in `deadline_date`. A missing answer becomes NaN and
  // is refused here.
  if (Number(answer.default) !== 2) refuse(`请选择${name}`)
  return isDay(answer.deadline_date) ? [] : refuse(`请选择${name}到期时间`)
}

function checkItem(item: MerchantFormItem, answer: Answered = {}): Filed[] {
  if (item.type === 'radio' || item.type === 'checkbox') {
    // An option counts as chosen when marked 1, as number or string. At least one is needed, each
    // must be in the form, and a radio takes just one.
    const chosen = listIn<FormOption>(answer.default_list).filter(({ is_selected }) => Number(is_selected) === 1)
    const isKnown = chosen.every(({ name }) => item.default_list.some((option) => option.name === name))
    if (!chosen.length || !isKnown || (item.type === 'radio' && chosen.length > 1)) refuse(`请选择${item.name}`)
  } else if (item.type === 'uploadImg' || item.type === 'deadline') return checkDocument(item, answer)
  else if (!answer.default) refuse(`${item.type === 'date' || item.type === 'time' ? '请选择' : '请填写'}${item.name}`)
  return []
}

/** The categories that are applied for, with their certificates; one may ask for several. */
function categoriesIn({ default_list, name, required }: CategoryItem, answers: Answered[]) {
  // Found by type and not by id, since one item may have several answers; the forms have one
  // select item each.
  const chosen = answers.filter((answer) => answer.type === 'select' && answer.default)
  if (required && !chosen.length) refuse(`请选择${name}`)
  return chosen.map((answer) => {
    const category = default_list.find(({ id }) => id === Number(answer.default)) ?? refuse(`请选择${name}`)
    // What came back is used only to find the pictures and dates; which certificates are needed is
    // read from the form's own `category`.
    const sent = listIn<CategoryItem['default_list'][number]>(answer.default_list).find(({ id }) => Number(id) === category.id)
    const certificates = listIn<Certificate>(sent?.relation_qualifications_form)
    const filed = category.relation_qualifications_form.flatMap((wanted) =>
      checkDocument(wanted, certificates.find((one) => one.name === wanted.name)),
    )
    return { category: Number(category.id), filed }
  })
}

/** Holds the answers against the form that was asked, whatever form they claim to belong to. */
export function readAnswers(form: MerchantFormItem[], sent: unknown[]) {
  const answers = listIn<Answered>(sent)
  const answerTo = ({ id }: Pick<MerchantFormItem, 'id'>) => answers.find((answer) => answer.id && Number(answer.id) === id)
  // A select item is checked even if it is optional, as a chosen category must be known. Other
  // optional items pass unchecked, and their text is reached through `textOf`.
  const read = form.flatMap((item): { category?: number; filed: Filed[] }[] =>
    item.type === 'select' ? categoriesIn(item, answers) : [{ filed: item.required ? checkItem(item, answerTo(item)) : [] }],
  )
  return {
    categories: [...new Set(read.flatMap(({ category }) => category ?? []))],
    /** Several categories may ask for the same one. */
    certificates: new Map(read.flatMap(({ filed }) => filed)),
    textOf: (id: number) => String(answerTo({ id })?.default ?? '').trim(),
  }
}
