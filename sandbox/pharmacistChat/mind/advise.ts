import type { Goods } from '../../catalogue/goods'
import { adviceFor } from '../../remedies/advice'
import { UNNAMED } from '../../remedies/allergies'
import { isExpecting } from '../../remedies/conditions'
import { objectionTo } from '../../remedies/objection'
import { complaintsOf } from '../../remedies/symptoms'
import { together } from '../../remedies/together'
import type { World } from '../../world'
import type { Conversation } from '../conversations'
import { recommend, say, takeBackOffer } from '../speaking'
import type { Notes } from './notes'

const GROWN_UP = 14
/** What no medicine from the counter is for, nor goes beside. */
const SERIOUS = /尿血|胸闷|气短|憋气|心慌|心跳快|早搏/

export const DOCTOR = '请点首页的“问医生”，医生开方后我们尽快为您配药。'

/** Asks for what he has to know before he names a medicine; empty when he knows it. */
export function questionFor({ age, allergies }: Notes) {
  const questions = [
    age === undefined && '用药人多大年龄',
    allergies === undefined && '有没有药物过敏',
    allergies === UNNAMED && '对哪种药过敏（记不清就先问医生）',
  ].filter(Boolean)
  return questions.length ? `为了用药安全，请先告诉我：${questions.join('，')}？` : ''
}

const quoted = (symptoms: string[]) => `“${symptoms.join('、')}”`

const eases = ({ family }: Goods, symptom: string) => complaintsOf(family).includes(symptom)

/** All that is shown is ticked, so it has to go together. What helps against most comes first. */
function chosenFor(world: World, notes: Notes) {
  const easedBy = (goods: Goods) => notes.symptoms.filter((symptom) => eases(goods, symptom)).length
  const wanted = adviceFor(world, notes).filter(({ family }) => !notes.declined.includes(family))
  return together(wanted.sort((one, other) => easedBy(other) - easedBy(one)))
}

/** Why medicines that would help are left out. */
function reasonsOf(world: World, notes: Notes) {
  const helpful = adviceFor(world, { ...notes, allergies: '', conditions: [] })
  const reasons = new Set(helpful.flatMap(({ family }) => objectionTo(family, notes) ?? []))
  return reasons.size ? `考虑到${[...reasons].join('、')}，` : ''
}

export function advise(world: World, talk: Conversation) {
  const { notes } = talk
  const { symptoms, age = GROWN_UP, conditions, isLasting } = notes
  const isExpectant = age >= GROWN_UP && conditions.some(isExpecting)
  if (isExpectant || notes.recommended.some(({ family }) => objectionTo(family, notes))) takeBackOffer(world, talk)
  if (isExpectant) {
    return say(world, talk, `备孕、怀孕和哺乳期间用药，要先问过医生。${DOCTOR}`)
  }
  const serious = symptoms.filter((symptom) => SERIOUS.test(symptom))
  if (serious.length) return say(world, talk, `${quoted(serious)}要先查清原因，不要自行用药。${DOCTOR}如果加重，请马上拨打120。`)
  if (isLasting) return say(world, talk, `${quoted(symptoms)}持续了这么久，要先查清原因。${DOCTOR}`)
  const question = questionFor(notes)
  if (question) return say(world, talk, question)

  const goods = chosenFor(world, notes)
  const reasons = reasonsOf(world, notes)
  if (!goods.length) return say(world, talk, `${reasons}${quoted(symptoms)}没有适合直接推荐的药。${DOCTOR}`)
  const treated = symptoms.filter((symptom) => goods.some((one) => eases(one, symptom)))
  const others = symptoms.filter((symptom) => !treated.includes(symptom))
  const isTreatable = (symptom: string) => adviceFor(world, { ...notes, symptoms: [symptom] }).length > 0
  const later = others.filter(isTreatable)
  const untreated = others.filter((symptom) => !later.includes(symptom))
  const further = [
    later.length && `${quoted(later)}先观察两天，还没好再告诉我，不要同时再加药。`,
    untreated.length && `${quoted(untreated)}请点首页的“问医生”。`,
  ]
  say(world, talk, `${reasons}${quoted(treated)}可以看看下面的药。三天没有好转请就医。${further.filter(Boolean).join('')}`)
  recommend(world, talk, goods)
}
