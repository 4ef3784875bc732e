import { ChatKind, type ChatGoods, type ChatRecord, type OrderCard, type TestCard } from '../../../contract/records/pharmacistChat'
import { goodsIn } from '../../catalogue/addedGoods'
import { orderBook } from '../../orders/book'
import { conditionsIn } from '../../remedies/conditions'
import { CALL_FOR_HELP, isDangerous } from '../../remedies/danger'
import { symptomsIn } from '../../remedies/symptoms'
import type { World } from '../../world'
import type { Conversation } from '../conversations'
import { end, handOver, say } from '../speaking'
import { advise, DOCTOR, questionFor } from './advise'
import { adviseOn, goodsNamedIn } from './askedGoods'
import { explainCare, explainUse } from './explaining'
import { isFeverishNewborn, takeNotes } from './hearing'
import { mixingAdvice } from './mixing'
import { aboutNewestOrder, aboutOrder } from './orderNews'

type Later = (work: () => void) => void

const OTHER_PHARMACIST = /换.{0,3}药师|别的药师|转接|人工/
const ORDERS = /订单|物流|快递|发货|到哪/
const USE = /怎么(吃|服|用|贴|喝)|用法|用量|几次|几片|几粒|早上|晚上|饭前|饭后/
const CAUTION = /几天|多久|喝酒|忌口|开车|注意|副作用|不良反应|禁忌/
const NO_BETTER = /没(有)?(好|效|用)|不见好|没有?好转|还(是|在)?(很|有点|这么)?([痛疼痒咳烧拉吐]|难受|不舒服|不行)|(加|严)重/
const BETTER = /(?<!没)好(多|些|一?点)了|不[痛疼咳烧痒]了|退烧了|烧退了/
const PRICE = /多少钱|价格|贵|便宜/
const OTHER_MEDICINE = /(?<!要)不(要|想|喜欢)|换(一|个|种)|中成?药|(别|其他)的?药/
const UNSURE = /不(知道|清楚|记得|确定)|记不/
const THANKS = /谢谢|多谢|再见|拜拜|没有?(其他|别的)?问题了/
const GREETING = /^(你好|您好|在吗|药师|我|有点|不舒服|难受|[啊呀吗，,。！!？?\s])+$/
/** What needs no answer of its own; so does a temperature. */
const HEARD = /^(好|嗯|哦|行|可以|收到|明白|知道|没事|ok|男|女|3\d(\.\d)?度?|[的了啦吧滴哒性，,。！!\s])+$/i

/** So many signs at most are the beginning of a sentence: 胸口, then 很痛. */
const FRAGMENT = 6

const URGENT = '您描述的情况可能有危险，请不要自行用药：马上拨打120或去最近的急诊，也可以同时点首页的“问医生”。'
const BEGIN = '请说说哪里不舒服、持续多久了？也可以拍照发给我。'

/** What he says to a text that names no complaint. `isNews`: it tells something else of the patient. */
function follow({ notes }: Conversation, text: string, isNews: boolean) {
  const complains = notes.symptoms.length > 0
  const question = complains ? questionFor(notes) : BEGIN
  if (!complains && text.length <= FRAGMENT) notes.fragment = text
  if (complains && question && UNSURE.test(text)) return `拿不准的话，先问医生更稳妥。${DOCTOR}`
  if (isNews || HEARD.test(text) || GREETING.test(text)) return question || '好的，还有什么想问的吗？'
  return `抱歉，“${text.slice(0, 20)}”我没有听明白。${question || '可以换个说法。'}您也可以点首页的“问医生”，或者回复“转人工”。`
}

const otherMedicine = ({ recommended }: Conversation['notes']) =>
  `${recommended.length > 1 ? '好的，可以从上面其余的药里选一种。' : '目前适合的只有这一种。'}都不合适的话，${DOCTOR}`

/** From now on nothing is recommended in this conversation. */
function warn(world: World, talk: Conversation) {
  talk.notes.isInDanger = true
  say(world, talk, URGENT)
}

function hear(world: World, talk: Conversation, text: string, later: Later) {
  const { notes } = talk
  const mixing = mixingAdvice(text)
  if (mixing) {
    notes.conditions = conditionsIn(text, notes.conditions)
    return say(world, talk, mixing)
  }
  const isNews = takeNotes(notes, notes.fragment + text)
  notes.fragment = ''
  if (isFeverishNewborn(notes)) return warn(world, talk)
  if (notes.recommended.length && BETTER.test(text) && !symptomsIn(text).length) return say(world, talk, '那就好，有变化随时告诉我。')
  if (isNews && notes.symptoms.length) return advise(world, talk)
  if (OTHER_PHARMACIST.test(text)) return handOver(world, talk, later)
  if (ORDERS.test(text)) return say(world, talk, aboutNewestOrder(world, talk.userId))
  if (notes.recommended.length) {
    if (USE.test(text)) return explainUse(world, talk)
    if (CAUTION.test(text)) return explainCare(world, talk)
    if (PRICE.test(text)) return say(world, talk, '价格写在上面的药品卡上，点开可以看详情。')
    if (OTHER_MEDICINE.test(text)) return say(world, talk, otherMedicine(notes))
    if (NO_BETTER.test(text)) return say(world, talk, `没有好转时不要加量，也不要换着吃。${DOCTOR}`)
  }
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
  if (chat_type === ChatKind.Pictures) return say(world, talk, '图片收到了。请再用一两句话说说哪里不舒服、持续多久了。')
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
