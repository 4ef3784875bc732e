/*
 * Decides the pharmacist's next step from what the notes hold: a question or a doctor first,
 * medicines only when nothing stands in the way. It ends in a message, and a recommendation also
 * renews the offer in the notes.
 */
import { adviceFor } from '../../remedies/advice'
import { whatFirst } from '../../remedies/asking'
import { objectionTo } from '../../remedies/health'
import { easedBy, together } from '../../remedies/together'
import type { World } from '../../world'
import type { Conversation } from '../conversations'
import { recommend, say, takeBackOffer } from '../speaking'

export const DOCTOR = '点首页的“问医生”'

const quoted = (symptoms: string[]) => `“${symptoms.join('、')}”`

/** Asks what he has to know, sends to a doctor whom he cannot help, or recommends medicines. */
export function advise(world: World, talk: Conversation) {
  const { told, recommended, declined, asked } = talk.notes
  // Unless a doubt was told already, the first symptom that finds no medicine by itself becomes
  // one. With two symptoms of which only the second finds none, the second is the doubt.
  const { symptoms, doubt = symptoms.find((one) => !adviceFor(world, { ...told, symptoms: [one] }).length) } = told
  if (doubt || recommended.some(({ family }) => objectionTo(family, told))) takeBackOffer(world, talk)
  const first = whatFirst({ ...told, doubt }, DOCTOR)
  if (first) {
    // Without this the next message would be heard as a follow-up to the earlier advice.
    talk.notes.advised = undefined
    return say(world, talk, first)
  }

  const wanted = adviceFor(world, told, 'anybody', asked).filter(({ family }) => !declined.includes(family))
  // All that is shown is ticked, so it has to go together.
  const goods = together(wanted, symptoms)
  if (!goods.length) return say(world, talk, `没有别的适合直接推荐的药了，请先${DOCTOR}。`)
  // `together` may drop a medicine, so the symptoms are checked again against what is left. Those
  // that nothing eases are named in the advice to wait.
  const eased = goods.flatMap((one) => easedBy(one, symptoms))
  const later = symptoms.filter((symptom) => !eased.includes(symptom))
  const wait = later.length ? `${quoted(later)}先观察两天，不要同时再加药。` : ''
  say(world, talk, `${quoted(symptoms.filter((symptom) => eased.includes(symptom)))}可以看看下面的药。三天没有好转请就医。${wait}`)
  recommend(world, talk, goods)
}
