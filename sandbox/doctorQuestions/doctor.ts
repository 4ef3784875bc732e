import type { QuestionItem } from '../../contract/records/doctorQuestion'
import { aisles } from '../drugGuide/data'
import { children as childrensShelf } from '../drugGuide/data/children'
import { isDangerous, symptomsIn } from '../pharmacistChat/mind/hearing'

/** What a doctor knows when he opens a question. */
export interface Asked {
  patient: { name: string; age: number }
  allergy: string
  group: string
  words: string
}

const GROWN_UP = 14
export const EMERGENCY = '您描述的情况可能有危险，请不要等待线上回复，马上拨打120或去最近的急诊。'

/** The medicines that help: for a child those of the children's shelf, where it has any. */
export const classFor = (symptom: string, age = GROWN_UP) =>
  (age < GROWN_UP && childrensShelf.classes.find(({ words }) => words.includes(symptom))) ||
  aisles.flatMap(({ classes }) => classes).find(({ words }) => words.split(' ').includes(symptom))

export function firstAnswer({ patient, allergy, group, words }: Asked) {
  if (isDangerous(words)) return EMERGENCY
  const symptoms = symptomsIn(words)
  const kind = symptoms[0] && classFor(symptoms[0], patient.age)
  const greeting = `您好，${patient.name}的情况我看到了。`
  if (!kind) return `${greeting}请再告诉我：症状从什么时候开始，有没有发热，用过哪些药？也可以拍照发给我。`
  return [
    `${greeting}“${symptoms.join('、')}”可以先考虑${kind.name}一类的药。${kind.care}`,
    patient.age < GROWN_UP && `孩子用药：${kind.children}`,
    /孕|哺乳/.test(group) && `特别提醒：${kind.mothers}`,
    !/^(无|没有)/.test(allergy) && `您提到对${allergy}过敏，买药前请核对成份。`,
  ]
    .filter(Boolean)
    .join('\n')
}

export function answerTo(items: QuestionItem[]) {
  if (items.some(({ type }) => type === 'image')) return '图片收到了。请再说说这个情况持续多久，有没有加重？'
  const words = items.map(({ text }) => text).join('，')
  if (isDangerous(words)) return EMERGENCY
  if (/谢谢|多谢/.test(words)) return '不客气，祝早日康复。有变化可以继续问我。'
  const [symptom] = symptomsIn(words)
  const kind = symptom && classFor(symptom)
  if (kind) return `关于“${symptom}”：${kind.care}`
  return '明白了。按刚才的建议先观察两到三天，多休息、多喝水；如果加重或出现高热，请到医院面诊。'
}
