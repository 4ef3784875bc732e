import { adviceFor } from '../../remedies/advice'
import { UNNAMED } from '../../remedies/allergies'
import { isExpecting } from '../../remedies/conditions'
import { objectionTo } from '../../remedies/objection'
import type { World } from '../../world'
import type { Conversation } from '../conversations'
import { recommend, say } from '../speaking'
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

const ONE_OF_THEM = '选一种就好，不要叠加服用，其余的请先取消勾选。'

const quoted = (symptoms: string[]) => `“${symptoms.join('、')}”`

/** Why medicines that would help are left out. */
function reasonsOf(world: World, notes: Notes) {
  const helpful = adviceFor(world, { ...notes, allergies: '', conditions: [] })
  const reasons = new Set(helpful.flatMap(({ family }) => objectionTo(family, notes) ?? []))
  return reasons.size ? `考虑到${[...reasons].join('、')}，` : ''
}

export function advise(world: World, talk: Conversation) {
  const { notes } = talk
  const { symptoms, age = GROWN_UP, conditions, isLasting } = notes
  if (age >= GROWN_UP && conditions.some(isExpecting)) {
    return say(world, talk, `备孕、怀孕和哺乳期间用药，要先问过医生。${DOCTOR}`)
  }
  const serious = symptoms.filter((symptom) => SERIOUS.test(symptom))
  if (serious.length) return say(world, talk, `${quoted(serious)}要先查清原因，不要自行用药。${DOCTOR}如果加重，请马上拨打120。`)
  if (isLasting) return say(world, talk, `${quoted(symptoms)}持续了这么久，要先查清原因。${DOCTOR}`)
  const question = questionFor(notes)
  if (question) return say(world, talk, question)

  const goods = adviceFor(world, notes)
  const reasons = reasonsOf(world, notes)
  if (!goods.length) return say(world, talk, `${reasons}${quoted(symptoms)}没有适合直接推荐的药。${DOCTOR}`)
  const untreated = symptoms.filter((symptom) => !adviceFor(world, { ...notes, symptoms: [symptom] }).length)
  const treated = symptoms.filter((symptom) => !untreated.includes(symptom))
  const further = untreated.length ? `${quoted(untreated)}请点首页的“问医生”。` : ''
  say(world, talk, `${reasons}${quoted(treated)}可以看看下面的药。${goods.length > 1 ? ONE_OF_THEM : ''}三天没有好转请就医。${further}`)
  recommend(world, talk, goods)
}
