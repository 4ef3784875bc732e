import { ChatKind, type ChatGoods, type ChatRecord, type OrderCard, type TestCard } from '../../../contract/records/pharmacistChat'
import { goodsIn } from '../../catalogue/addedGoods'
import { orderBook } from '../../orders/book'
import { conditionsIn } from '../../remedies/conditions'
import { CALL_FOR_HELP, isDangerous } from '../../remedies/danger'
import { symptomsIn } from '../../remedies/symptoms'
import type { World } from '../../world'
import type { Conversation } from '../conversations'
import { end, handOver, say, takeBackOffer } from '../speaking'
import { advise, DOCTOR, questionFor } from './advise'
import { adviseOn, goodsNamedIn } from './askedGoods'
import { followUp } from './followUps'
import { pressureAdvice } from './bloodPressure'
import { isFeverishNewborn, takeNotes } from './hearing'
import { mixingAdvice } from './mixing'
import type { Notes } from './notes'
import { aboutNewestOrder, aboutOrder } from './orderNews'

type Later = (work: () => void) => void

const OTHER_PHARMACIST = /换.{0,3}药师|别的药师|转接|人工/
const ORDERS = /订单|物流|快递|发货|到哪/
const STOPPING = /(能|可以|想|要不要|敢)[^，。]{0,2}停(?!车)|停药|(忘|漏)[了记]?[吃服]|[吃服]漏/
const BETTER = /(?<!没)好(多|些|一?点)了|不[痛疼咳烧痒]了|退烧了|烧退了/
const UNSURE = /不(知道|清楚|记得|确定)|记不/
const THANKS = /谢谢|多谢|再见|拜拜|没有?(其他|别的)?问题了/
const GREETING = /^(你好|您好|在吗|药师|我|有点|不舒服|难受|[啊呀吗，,。！!？?\s])+$/
/** What needs no answer of its own; so does a temperature. */
const HEARD = /^(好|嗯|哦|行|可以|收到|明白|知道|没事|ok|男|女|3\d(\.\d)?度?|[的了啦吧滴哒性，,。！!\s])+$/i

/** Maybe the beginning of a sentence: 胸口, then 很痛. */
const FRAGMENT = /^[^\d没无不]{1,6}$/

const URGENT = '您描述的情况可能有危险，请不要自行用药：马上拨打120或去最近的急诊，也可以同时点首页的“问医生”。'
const BEGIN = '请说说哪里不舒服、持续多久了？也可以拍照发给我。'

/** What he says to a text that names no complaint. `isNews`: it tells something else of the patient. */
function follow({ notes }: Conversation, text: string, isNews: boolean) {
  const complains = notes.symptoms.length > 0
  const question = complains ? questionFor(notes) : BEGIN
  if (!complains && FRAGMENT.test(text)) notes.fragment = text
  if (complains && question && UNSURE.test(text)) return `拿不准的话，先问医生更稳妥。${DOCTOR}`
  if (isNews || HEARD.test(text) || GREETING.test(text)) return question || '好的，还有什么想问的吗？'
  return `抱歉，“${text.slice(0, 20)}”我没有听明白。${question || '可以换个说法。'}您也可以点首页的“问医生”，或者回复“转人工”。`
}

const pictureReply = (notes: Notes) =>
  `图片收到了。${notes.symptoms.length ? questionFor(notes) || '请再说说现在感觉怎么样。' : '请再用一两句话说说哪里不舒服、持续多久了。'}`

/** From now on nothing is recommended in this conversation. */
function warn(world: World, talk: Conversation) {
  talk.notes.isInDanger = true
  takeBackOffer(world, talk)
  say(world, talk, URGENT)
}

function hear(world: World, talk: Conversation, text: string, later: Later) {
  const { notes } = talk
  const mixing = mixingAdvice(text)
  if (mixing) {
    notes.conditions = conditionsIn(text, notes.conditions)
    return say(world, talk, mixing)
  }
  const complains = symptomsIn(text).length > 0
  const isNews = takeNotes(notes, complains ? text : notes.fragment + text)
  notes.fragment = ''
  if (isFeverishNewborn(notes)) return warn(world, talk)
  if (STOPPING.test(text)) return say(world, talk, `医生开的药不要自己停；漏了一次也不要加倍补。${DOCTOR}`)
  const remark = !complains && (pressureAdvice(text) || (BETTER.test(text) && '那就好，有变化随时告诉我。'))
  if (remark) return say(world, talk, remark)
  if (isNews && notes.symptoms.length) return advise(world, talk)
  if (OTHER_PHARMACIST.test(text)) return handOver(world, talk, later)
  if (ORDERS.test(text)) return say(world, talk, aboutNewestOrder(world, talk.userId))
  if (followUp(world, talk, text)) return
  if (THANKS.test(text)) {
    say(world, talk, '不客气，祝您早日康复。')
    return later(() => end(world, talk))
  }
  const goods = goodsNamedIn(world, text)
  if (goods) return adviseOn(world, talk, goods)
  say(world, talk, follow(talk, text, isNews))
}

function callForHelp(world: World, talk: Conversation, text: string, later: Later) {
  if (OTHER_PHARMACIST.test(text)) return handOver(world, talk, later)
  say(world, talk, ORDERS.test(text) ? `${aboutNewestOrder(world, talk.userId)}\n${CALL_FOR_HELP}` : CALL_FOR_HELP)
}

/** What a pharmacist says to the user's latest message. */
export function answer(world: World, talk: Conversation, { chat_type, user_content }: ChatRecord, later: Later) {
  const { notes } = talk
  const [card] = Array.isArray(user_content) ? user_content : []
  const { main_symptom = '', primary_symptom = '' } = chat_type === ChatKind.SelfTest ? (card as TestCard) : {}
  const text = chat_type === ChatKind.Text ? String(user_content) : `${main_symptom}，${primary_symptom}`
  if (isDangerous(text) || isDangerous(notes.fragment + text)) return warn(world, talk)
  if (notes.isInDanger) return callForHelp(world, talk, text, later)

  if (chat_type === ChatKind.Text) return hear(world, talk, text, later)
  if (chat_type === ChatKind.Pictures) return say(world, talk, pictureReply(notes))
  if (chat_type === ChatKind.Goods) {
    const goods = goodsIn(world, (card as ChatGoods).id)
    return goods && adviseOn(world, talk, goods)
  }
  if (chat_type === ChatKind.SelfTest) {
    const heard = symptomsIn(text)
    notes.symptoms = heard.length ? heard : [main_symptom]
    return advise(world, talk)
  }
  const order = orderBook(world).get((card as OrderCard).id)
  if (order) say(world, talk, aboutOrder(world, order))
}
