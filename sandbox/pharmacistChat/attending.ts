import { ChatKind, type ChatRecord } from '../../contract/records/pharmacistChat'
import { slice, type World } from '../world'
import { forget, keep, type Conversation } from './conversations'
import { answer } from './mind/answer'
import { say } from './speaking'

const THINKING = 800
/** In seconds. Who comes back later is greeted anew, as is who has ended the conversation. */
const LONG_AGO = 12 * 3600

/** A person at the desk may take the pharmacists' place. */
export const desk = slice(() => ({ answersItself: false }))

const later = (world: World) => (work: () => void) =>
  void setTimeout(() => {
    if (!desk(world).answersItself) work()
  }, THINKING).unref()

export const attend = (world: World, talk: Conversation, record: ChatRecord) =>
  later(world)(() => answer(world, talk, record, later(world)))

export function greet(world: World, talk: Conversation) {
  const last = talk.said.at(-1)
  if (last && last.chat_type !== ChatKind.Ended && world.now() / 1000 - last.addtime < LONG_AGO) return
  forget(talk)
  const { name } = talk.pharmacist
  keep(world, talk, ChatKind.Began, { message_data: `${name}药师为您服务` })
  later(world)(() => say(world, talk, `您好，我是执业药师${name}。请问哪里不舒服，或者想了解哪种药？`))
}
