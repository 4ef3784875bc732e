import { ChatKind, type ChatGoods, type ChatRecord, type OrderCard, type TestCard } from '../../../contract/records/pharmacistChat'
import { goodsIn } from '../../catalogue/addedGoods'
import { isOnSale } from '../../catalogue/shelves'
import { ordersOf, orderBook } from '../../orders/book'
import { awaitsPayment, isConfirmed, isShipped, subjectOf, type Order } from '../../orders/order'
import { stateText } from '../../orders/orderFlags'
import { noteCard } from '../../pictures/noteCard'
import type { World } from '../../world'
import type { Conversation } from '../conversations'
import { end, handOver, recommend, say, showPictures } from '../speaking'
import { adviceFor } from './advice'
import { isDangerous, symptomsIn, takeNotes } from './hearing'
import { mixingAdvice } from './mixing'

type Later = (work: () => void) => void

const GROWN_UP = 14
const DOCTOR = '请点“在线问诊”找医生看看，医生开方后我们尽快为您配药。'

function askForPatient({ notes }: Conversation) {
  const questions = [notes.age === undefined && '用药人多大年龄', notes.allergies === undefined && '有没有药物过敏'].filter(Boolean)
  return questions.length ? `为了用药安全，请先告诉我：${questions.join('，')}？` : ''
}

function advise(world: World, talk: Conversation) {
  const { isExpecting, age = GROWN_UP } = talk.notes
  if (isExpecting && age >= GROWN_UP) return say(world, talk, `备孕、怀孕和哺乳期间用药，要先问过医生。${DOCTOR}`)
  const question = askForPatient(talk)
  if (question) return say(world, talk, question)
  const { symptoms, allergies } = talk.notes
  const goods = adviceFor(world, talk.notes)
  if (!goods.length) return say(world, talk, `您说的“${symptoms.join('、')}”不适合自行买药。${DOCTOR}`)
  say(world, talk, `${allergies ? `已避开含${allergies}的药。` : ''}“${symptoms.join('、')}”可以看看下面的药。选一种就好，不要叠加服用，其余的请先取消勾选。三天没有好转请就医。`)
  recommend(world, talk, goods)
}

function nextStepOf(order: Order) {
  if (awaitsPayment(order)) return '请在下单后24小时内付款，过时会自动取消。'
  if (!isShipped(order)) return '仓库正在准备，发货后会马上通知您。'
  return isConfirmed(order) ? '用药有什么不舒服，随时告诉我。' : '包裹在路上，可以在订单详情里看物流。'
}

const aboutOrder = (world: World, order: Order) =>
  `您的订单“${subjectOf([order])}”现在是“${stateText(world, order)}”。${nextStepOf(order)}`

function explainUse(world: World, talk: Conversation) {
  const lines = talk.notes.recommended.flatMap(({ family }) => (family.drug ? [`${family.name}：${family.drug.use.join('，')}`] : []))
  say(world, talk, '用法用量写在这张卡上，可以保存下来。')
  showPictures(world, talk, [noteCard('用法用量', lines, 'teal')])
}

function hear(world: World, talk: Conversation, text: string, later: Later) {
  const { notes } = talk
  if (isDangerous(text)) return say(world, talk, '您描述的情况可能有危险，请不要自行用药：马上拨打120或去最近的急诊，也可以同时点“在线问诊”联系医生。')
  const mixing = mixingAdvice(text)
  if (mixing) return say(world, talk, mixing)
  const hasAge = notes.age !== undefined
  const hasAllergies = notes.allergies !== undefined
  const namesSymptoms = takeNotes(notes, text)
  const tellsMore = namesSymptoms || hasAge !== (notes.age !== undefined) || hasAllergies !== (notes.allergies !== undefined)
  if (tellsMore && notes.symptoms.length) return advise(world, talk)
  if (/换.{0,3}药师|别的药师|转(接|人工)/.test(text)) return handOver(world, talk, later)
  if (/订单|物流|快递|发货|到哪/.test(text)) {
    const [newest] = ordersOf(world, talk.userId)
    return say(world, talk, newest ? aboutOrder(world, newest) : '您还没有订单。想买什么药，可以告诉我哪里不舒服。')
  }
  if (notes.recommended.length && /怎么(吃|服|用|贴|喝)|用法|用量|几次|几片|几粒/.test(text)) return explainUse(world, talk)
  if (/谢谢|多谢|再见|拜拜|没有?(其他|别的)?问题了/.test(text)) {
    say(world, talk, '不客气，祝您早日康复。')
    return later(() => end(world, talk))
  }
  say(world, talk, notes.symptoms.length ? askForPatient(talk) || '好的，还有什么想问的吗？' : '请说说哪里不舒服、持续多久了？也可以拍照发给我。')
}

/** What a pharmacist says to the user's latest message. */
export function answer(world: World, talk: Conversation, { chat_type, user_content }: ChatRecord, later: Later) {
  const [card] = Array.isArray(user_content) ? user_content : []
  if (chat_type === ChatKind.Text) return hear(world, talk, String(user_content), later)
  if (chat_type === ChatKind.Pictures) return say(world, talk, '图片收到了。请再用一两句话说说哪里不舒服、持续多久了。')
  if (chat_type === ChatKind.Order) {
    const order = orderBook(world).get((card as OrderCard).id)
    return order && say(world, talk, aboutOrder(world, order))
  }
  if (chat_type === ChatKind.SelfTest) {
    talk.notes.symptoms = symptomsIn((card as TestCard).primary_symptom)
    return advise(world, talk)
  }
  const goods = goodsIn(world, (card as ChatGoods).id)
  if (!goods) return
  const { name, helps, drug, words } = goods.family
  say(world, talk, `${name}：${helps}。`)
  if (drug?.mark === 'rx') say(world, talk, `这是处方药，需要医生开方。${DOCTOR}`)
  else if (drug) {
    talk.notes.symptoms = symptomsIn(words.join('，'))
    talk.notes.asked = isOnSale(world, goods) ? goods : undefined
    advise(world, talk)
  }
}
