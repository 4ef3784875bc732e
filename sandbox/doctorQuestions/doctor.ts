import type { QuestionItem } from '../../contract/records/doctorQuestion'
import { aisles } from '../drugGuide/data'
import { children as childrensShelf } from '../drugGuide/data/children'
import type { DrugAisle } from '../drugGuide/data/drugClass'
import { drugs } from '../drugGuide/drugs'
import { conditionsIn, isExpecting } from '../remedies/conditions'
import { isDangerous } from '../remedies/danger'
import { complaintsOf, symptomOf, symptomsIn } from '../remedies/symptoms'

/** What a doctor knows when he opens a question. */
export interface Asked {
  patient: { name: string; age: number }
  allergy: string
  group: string
  words: string
}

const GROWN_UP = 14
export const EMERGENCY = '您描述的情况可能有危险，请不要等待线上回复，马上拨打120或去最近的急诊。'

export const FEVERISH_BABY = '一岁以下的宝宝发烧，请马上带去医院，不要自行喂退烧药；三个月以下或精神差，请直接去急诊。'

/** `age`: in years. */
export const isFeverishBaby = (age: number, symptoms: string[]) => age < 1 && symptoms.some((symptom) => /烧|发热/.test(symptom))

const TOGETHER = /一起|一块|同时|同服|混着/

/** Of some classes the one that names the symptom first. */
const naming = ({ classes }: Pick<DrugAisle, 'classes'>, symptom: string) =>
  classes
    .map((kind) => ({ kind, place: kind.words.split(' ').map(symptomOf).indexOf(symptom) }))
    .filter(({ place }) => place >= 0)
    .sort((one, other) => one.place - other.place)[0]?.kind

const adultClasses = { classes: aisles.flatMap((aisle) => (aisle === childrensShelf ? [] : aisle.classes)) }

/** The medicines that help: for a child those of the children's shelf, where it has any. */
export const classFor = (symptom: string, age = GROWN_UP) =>
  (age < GROWN_UP && naming(childrensShelf, symptom)) ||
  naming(adultClasses, symptom) ||
  drugs().find(({ family }) => family && complaintsOf(family).includes(symptom))?.kind

export function firstAnswer({ patient, allergy, group, words }: Asked) {
  if (isDangerous(words)) return EMERGENCY
  const symptoms = symptomsIn(words)
  const kind = symptoms[0] && classFor(symptoms[0], patient.age)
  if (isFeverishBaby(patient.age, symptoms)) return FEVERISH_BABY
  const greeting = `您好，${patient.name}的情况我看到了。`
  if (!kind) return `${greeting}请再告诉我：症状从什么时候开始，有没有发热，用过哪些药？也可以拍照发给我。`
  const isHealthy = /^(无|没有)/
  const expects = patient.age >= GROWN_UP && conditionsIn(`${group}，${words}`).some(isExpecting)
  const isDelicate = expects || !isHealthy.test(group)
  const first = isDelicate ? '要先让医生当面评估，再决定用什么药。' : `可以先考虑${kind.name}一类的药。${kind.care}`
  return [
    `${greeting}“${symptoms.join('、')}”${first}`,
    patient.age < GROWN_UP && `孩子用药：${kind.children}`,
    TOGETHER.test(words) && kind.mixing,
    isDelicate && `${isHealthy.test(group) ? '' : `您提到${group}，请注意：`}${expects ? kind.mothers : kind.taboo}`,
    !isHealthy.test(allergy) && `您提到对${allergy}过敏，买药前请核对成份。`,
  ]
    .filter(Boolean)
    .join('\n')
}

const ASKS = /[吗呢？?]|怎么|几[天次片粒]|多久|能不能|可不可以/

/** `complaint`: what he has asked about first. `isInDanger`: a danger sign was told before; no other advice follows one. */
export function answerTo(items: QuestionItem[], complaint: string, isInDanger = false) {
  const words = items.map(({ text = '' }) => text).join('，')
  if (isInDanger || isDangerous(words)) return EMERGENCY
  if (items.some(({ type }) => type === 'image')) return '图片收到了。请再说说这个情况持续多久，有没有加重？'
  if (/谢谢|多谢/.test(words)) return '不客气，祝早日康复。有变化可以继续问我。'
  const [symptom] = symptomsIn(words)
  const kind = symptom && classFor(symptom)
  if (kind) return `关于“${symptom}”：${kind.care}`
  const [first] = symptomsIn(complaint)
  const known = first && ASKS.test(words) && classFor(first)
  if (known) return `吃药前请先看清：${known.taboo}${known.care}还有疑问，请带上药盒当面问医生或药师。`
  return '明白了。按刚才的建议先观察两到三天，多休息、多喝水；如果加重或出现高热，请到医院面诊。'
}
