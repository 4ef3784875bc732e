import type { Told } from './told'

/** What he is asked next, if he has named a complaint. */
export function questionTo({ symptoms, age, open, unclear, doubt }: Told) {
  if (!symptoms.length || doubt) return undefined
  return age === undefined || open.length ? 'matters' : unclear.length ? 'unclear' : undefined
}

const quoted = (words: string[]) => `“${words.join('、')}”`

const beCareful = (doctor: string) => `新的不舒服、别的病或别的药，请先不要用药，${doctor}。`

/** To somebody who has a medicine and says what nobody understands. */
export const notUnderstood = (words: string[], doctor: string) => `${quoted(words)}我没有听懂。如果是${beCareful(doctor)}`

/** Follows an answer to somebody who may have told more than was understood. */
export const reminder = (doctor: string) => `如果还有${beCareful(doctor)}`

/** What has to be said before anybody names a medicine; undefined once nothing is in the way. `doctor`: who helps in doubt. */
export function whatFirst(told: Told, doctor: string) {
  const { symptoms, age, open, unclear, doubt } = told
  const help = `先${doctor}。很难受或突然加重，请马上拨打120。`
  if (doubt) return `您说“${doubt}”，不能随便用药，请${help}`
  if (!symptoms.length) {
    return unclear.length ? `${quoted(unclear)}我没有听懂。请换个说法，或者${help}` : '请说说哪里不舒服，比如头痛、咳嗽、拉肚子。'
  }
  const question = questionTo(told)
  if (question === 'unclear') {
    return `我只听懂了${quoted(symptoms)}。${quoted(unclear)}里有别的不舒服、受伤或用药的事吗？有就请先${doctor}，没有请回复“不要紧”。`
  }
  if (!question) return undefined
  const matters = open.length ? `有没有${open.join('、')}？都没有请回复“没有”。` : ''
  return `${quoted(symptoms)}我记下了。${age === undefined ? '用药人多大年龄？' : ''}${matters}`
}
