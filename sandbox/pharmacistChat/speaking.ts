/*
 * Speaks for the pharmacist and keeps the conversation's records in step with the connected
 * phones. Words, pictures and recommendations pass through one function that stores a record and
 * then broadcasts it. The offer in the notes is the id of the message with the medicines, which
 * lets it be withdrawn later. Ending and handing over also leave a record, under kinds of their
 * own.
 */
import { ChatKind, type ChatPharmacist, type ChatRecord, type RecommendedGoods } from '../../contract/records/pharmacistChat'
import { transferTexts } from '../../contract/wire/chatSocket'
import type { Goods } from '../catalogue/goods'
import { fromPrice } from '../catalogue/prices'
import { stockOf } from '../catalogue/shelves'
import { yuan } from '../money'
import { samplePharmacists } from '../pharmacists/data'
import type { World } from '../world'
import { broadcast } from './clients'
import { forget, keep, pharmacistOf, type Conversation } from './conversations'
import { CALL_FOR_HELP } from '../remedies/danger'
import { MYSELF } from '../remedies/people'

const infoOf = ({ id, name, avatar_url }: ChatPharmacist) => ({ pharmacist_id: id, pharmacist_name: name, avatar_url })

function speak(world: World, talk: Conversation, kind: number, content: ChatRecord['pharmacist_content']) {
  // The record comes first, as its id and time go out with the message. addtime is in seconds,
  // message_time in milliseconds.
  const { id, addtime } = keep(world, talk, kind, { pharmacist_content: content })
  broadcast(world, talk, 'chat', {
    message_type: kind,
    message_data: content,
    pharmacist_info: infoOf(talk.pharmacist),
    chat_id: id,
    message_time: addtime * 1000,
  })
  return id
}

export const say = (world: World, talk: Conversation, text: string) => void speak(world, talk, ChatKind.Text, text)

export const showPictures = (world: World, talk: Conversation, pictures: string[]) => void speak(world, talk, ChatKind.Pictures, pictures)

function recommended(world: World, goods: Goods): RecommendedGoods {
  // The first variant in stock is shown. If none is, the first of all stands in, so the card still
  // has a picture and attributes.
  const variant = goods.variants.find((one) => stockOf(world, one)) ?? goods.variants[0]
  // `use` is read in the order direction, frequency, dose; a missing part becomes an empty text.
  const [take_direction = '', take_frequence = '', take_dose = ''] = goods.family.drug?.use ?? []
  return {
    id: goods.id,
    name: goods.title,
    cover_pic: variant.picture,
    price: yuan(fromPrice(goods)),
    goods_num: stockOf(world, variant),
    attr: variant.attrs,
    mch_id: goods.shop,
    take: { take_dose, take_frequence, take_direction },
  }
}

export function recommend(world: World, talk: Conversation, list: Goods[]) {
  const { notes } = talk
  // The card shows the whole list, but just the medicines are remembered for follow-ups and
  // objections.
  notes.recommended = list.filter(({ family }) => family.drug)
  notes.person ||= MYSELF
  // Without a medicine in the list there is nobody to whom follow-ups about use could refer.
  notes.advised = notes.recommended.length ? notes.person : undefined
  notes.offer = speak(world, talk, ChatKind.Goods, list.map((goods) => recommended(world, goods)))
}

export function withdraw(world: World, talk: Conversation, id: number) {
  // `said` becomes a new array here, so a reference taken before still holds the withdrawn record.
  talk.said = talk.said.filter((record) => record.id !== id)
  broadcast(world, talk, 'chat-withdraw', id)
}

/** What was recommended last proves wrong for the patient, and cannot be bought there any more. */
export function takeBackOffer(world: World, talk: Conversation) {
  const { offer } = talk.notes
  // Callers need not check for an offer. As the next step clears it, a second call says nothing.
  if (offer === undefined) return
  Object.assign(talk.notes, { offer: undefined, recommended: [], advised: undefined })
  withdraw(world, talk, offer)
  say(world, talk, '刚才推荐的药不适合现在的用药人，我已经撤回了，请不要用。')
}

/** Tells of trouble, on the phones that are there now. */
export const warn = (world: World, talk: Conversation, message_data: string) =>
  broadcast(world, talk, 'error-chat', { message_data })

/** `by` is the phone on which the user has ended it himself. Whoever still asks on there means what he was recommended. */
export function end(world: World, talk: Conversation, message_data = '本次咨询已结束，感谢您的信任', by?: string) {
  const { id } = keep(world, talk, ChatKind.Ended, { message_data })
  // Read before `forget` and put back after it, so that questions about the medicines still find
  // them once the talk is over.
  const { recommended, advised, offer } = talk.notes
  forget(talk)
  Object.assign(talk.notes, { recommended, advised, offer })
  broadcast(world, talk, 'chat-end', { message_data, chat_id: id }, by)
}

/** The next pharmacist takes over once he has had a moment to read. */
export function handOver(world: World, talk: Conversation, after: (work: () => void) => void) {
  const place = samplePharmacists.findIndex(({ id }) => id === talk.pharmacist.id)
  // The remainder leads from the last pharmacist back to the first: of three, place 2 gives (2 +
  // 1) % 3 = 0. One who is not in the list has place -1 and is followed by the first as well.
  const next = pharmacistOf(samplePharmacists[(place + 1) % samplePharmacists.length].id)!
  const pharmacist_info = infoOf(next)
  broadcast(world, talk, 'chat-transfer', { message_data: transferTexts.waiting, pharmacist_info })
  // Until this work runs, the former pharmacist stays in the conversation. The change has to come
  // before `say`, which signs with whoever is there, and a danger sign told in the meantime still
  // shapes the greeting.
  after(() => {
    talk.pharmacist = next
    keep(world, talk, ChatKind.HandedOver, { message_data: `${next.name}药师已接入` })
    broadcast(world, talk, 'chat-transfer', { message_data: transferTexts.done, pharmacist_info })
    say(world, talk, `您好，我是${next.name}，刚才的内容我已经看过了，${talk.notes.isInDanger ? CALL_FOR_HELP : '请继续说。'}`)
  })
}
