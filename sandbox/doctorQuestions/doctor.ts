/*
 * Composes the doctor's reply from the remedies code: the patient's facts are laid over a base
 * record, consult weighs it with all messages so far, and its finding becomes the answer, either
 * as it stands or as a recommended kind of medicine.
 */
import type { QuestionItem } from '../../contract/records/doctorQuestion'
import { GROWN_UP } from '../remedies/advice'
import { consult } from '../remedies/consulting'
import { recorded } from '../remedies/record'
import { kindOf } from '../remedies/together'
import type { World } from '../world'

/** What a doctor knows when he opens a question. */
export interface Asked {
  patient: { name: string; age: number }
  allergy: string
  group: string
}

/**
 * Tests the beginning alone, so “没有过敏” counts as none while “青霉素类” is kept as an allergy.
 */
const NONE = /^(无|没有)/

const textOf = (items: QuestionItem[]) => items.map(({ text = '' }) => text).join('，')

/** `said`: all that the patient has sent, the latest last. */
export function answerTo(world: World, { patient, allergy, group }: Asked, said: QuestionItem[][]) {
  const record = {
    ...recorded,
    age: patient.age,
    allergies: NONE.test(allergy) ? '' : allergy,
    doubt: NONE.test(group) ? undefined : group,
  }
  const found = consult(world, record, said.map(textOf))
  // The name is used in the first reply alone; later replies open with a word on pictures if the
  // latest message holds one.
  const opening = said.length === 1 ? `您好，${patient.name}的情况我看到了。` : said.at(-1)!.some(({ type }) => type === 'image') ? '图片收到了。' : ''
  if ('says' in found) return opening + found.says
  const { name, care, children } = kindOf(found.goods)
  const forChild = patient.age < GROWN_UP ? `\n孩子用药：${children}` : ''
  return `${opening}“${found.symptoms.join('、')}”可以先考虑${name}一类的药。${care}${forChild}`
}
