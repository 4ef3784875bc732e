/*
 * Turns the user's latest message into the pharmacist's reply. Danger signs are looked for before
 * anything else, and once one is found the conversation stays on a narrow path. Otherwise text and
 * self-tests are heard against the notes, while pictures, goods and orders get replies of their
 * own. What is heard either changes the notes and leads to new advice, or is taken as a request or
 * a follow-up.
 */
import { ChatKind, type ChatGoods, type ChatRecord, type OrderCard, type TestCard } from '../../../contract/records/pharmacistChat'
import { goodsIn } from '../../catalogue/addedGoods'
import { orderBook } from '../../orders/book'
import { ageIn } from '../../remedies/age'
import { notUnderstood, reminder, whatFirst } from '../../remedies/asking'
import { isFarewell } from '../../remedies/consulting'
import { CALL_FOR_HELP } from '../../remedies/danger'
import { isDangerous, isNews } from '../../remedies/hearing'
import type { World } from '../../world'
import type { Conversation } from '../conversations'
import { end, handOver, say, takeBackOffer } from '../speaking'
import { advise, DOCTOR } from './advise'
import { adviseOn, goodsNamedIn } from './askedGoods'
import { followUp, isFollowUp } from './followUps'
import { notesAfter } from './notes'
import { aboutNewestOrder, aboutOrder } from './orderNews'

type Later = (work: () => void) => void

/**
 * 人工 counts when it is nearly the whole message, as in 我要人工客服. 人工泪液 asks for goods and does not
 * match.
 */
const OTHER_PHARMACIST = /换.{0,3}药师|别的药师|转接|转人工|^(我?[要找])?人工(客服|服务)?[。！!]?$/
const ORDERS = /订单|物流|快递|发货|到哪/

const URGENT = '您描述的情况可能有危险，请不要自行用药：马上拨打120或去最近的急诊，也可以同时点首页的“问医生”。'

/** What he does for people beside giving advice; answers whether it was asked for. `unheard`: what he has not understood. */
function serve(world: World, talk: Conversation, text: string, unheard: string[], later: Later) {
  // Part of the message may be answered while another part was not understood. The reminder then
  // goes along with the answer.
  const careful = unheard.length ? reminder(DOCTOR) : ''
  if (OTHER_PHARMACIST.test(text)) handOver(world, talk, later)
  else if (ORDERS.test(text)) say(world, talk, aboutNewestOrder(world, talk.userId) + careful)
  else if (isFarewell(text)) {
    say(world, talk, `不客气，祝您早日康复。${careful}`)
    // Ending is left to `later`, so the farewell is said while the conversation still runs.
    later(() => end(world, talk))
  } else if (unheard.length) say(world, talk, notUnderstood(unheard, DOCTOR))
  else return followUp(world, talk, text)
  return true
}

/**
 * Works on a fresh copy of what is known: `heard` enters the notes only when advice follows from
 * it. A text that is answered as a service or as a question about goods leaves them without it.
 */
function hear(world: World, talk: Conversation, text: string, later: Later) {
  const { notes } = talk
  const heard = notesAfter(notes, text)
  const { unclear } = heard.told
  // An earlier message left something unclear and now nothing is, so this one has completed it.
  // That counts as a change even without other news.
  const isAnswer = notes.told.unclear.length > 0 && !unclear.length
  const changes = isAnswer || heard.person !== (notes.advised ?? notes.person) || isNews(notes.told, heard.told)
  const goods = unclear.length ? goodsNamedIn(world, text) : undefined
  const isAdvised = notes.advised !== undefined
  // Clauses that a follow-up or an order question accounts for are not held against the user.
  // Before any advice the list stays empty, as `advise` then asks its own questions.
  const unheard = isAdvised && !goods ? unclear.filter((clause) => !isFollowUp(clause) && !ORDERS.test(clause)) : []
  // With nothing recommended yet, `every` holds for the empty list, so any goods named are new.
  const isAnother = goods && notes.recommended.every(({ family }) => family !== goods.family)
  // `serve` speaks as it decides, so it must come last in this condition. Run earlier, it would
  // reply to news that `advise` has to answer.
  if (!changes && !isAnother && serve(world, talk, text, unheard, later)) return
  if (goods) return adviseOn(world, talk, goods)
  if (changes || !isAdvised) {
    Object.assign(notes, heard)
    return advise(world, talk)
  }
  // No yes to 孩子妈妈能吃吗.
  say(world, talk, /[吃喝用]吗/.test(text) ? notUnderstood([text], DOCTOR) : '好的，还有什么想问的吗？')
}

/** What a pharmacist says to the user's latest message. After a danger sign nothing is recommended in this conversation. */
export function answer(world: World, talk: Conversation, { chat_type, user_content }: ChatRecord, later: Later) {
  const { notes } = talk
  const [card] = Array.isArray(user_content) ? user_content : []
  const { main_symptom = '', primary_symptom = '' } = chat_type === ChatKind.SelfTest ? (card as TestCard) : {}
  // Goods, pictures and orders leave just the comma here; their content is read further down.
  const text = chat_type === ChatKind.Text ? String(user_content) : `${main_symptom}，${primary_symptom}`
  // A sentence may come in two messages: 胸口, then 很痛. But 45岁 is no 体温, and 不严重 after 有点喘 no 喘不过气.
  const rest = notes.told.symptoms.length ? ageIn(text)[1] : text
  const sentences = /^[不没]/.test(rest) ? [] : notes.told.unclear.map((clause) => clause + rest)
  if ([text, ...sentences].some(isDangerous)) {
    // Set before the offer is taken back and the warning is said. Later messages then stop at the
    // check below, goods cards among them, and never reach the advice.
    notes.isInDanger = true
    takeBackOffer(world, talk)
    return say(world, talk, URGENT)
  }
  if (notes.isInDanger) {
    if (OTHER_PHARMACIST.test(text)) return handOver(world, talk, later)
    return say(world, talk, ORDERS.test(text) ? `${aboutNewestOrder(world, talk.userId)}\n${CALL_FOR_HELP}` : CALL_FOR_HELP)
  }
  if (chat_type === ChatKind.Text || chat_type === ChatKind.SelfTest) return hear(world, talk, text, later)
  if (chat_type === ChatKind.Pictures) return say(world, talk, `图片收到了。${whatFirst(notes.told, DOCTOR) ?? '还有什么想问的吗？'}`)
  if (chat_type === ChatKind.Goods) {
    const goods = goodsIn(world, (card as ChatGoods).id)
    return goods && adviseOn(world, talk, goods)
  }
  // What is left is read as an order card. An order that the book does not hold gets no reply.
  const order = orderBook(world).get((card as OrderCard).id)
  if (order) say(world, talk, aboutOrder(world, order))
}
