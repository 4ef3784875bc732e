/*
 * Answers what people ask about medicines they were shown, by the first pattern that fits. A reply
 * is a fixed sentence or a function that reads the notes.
 */
import type { World } from '../../world'
import type { Conversation } from '../conversations'
import { say } from '../speaking'
import { advise, DOCTOR } from './advise'
import { explainCare, explainUse } from './explaining'

type Reply = string | ((world: World, talk: Conversation) => void)

const changeMedicine = (world: World, talk: Conversation) => {
  const { declined, recommended } = talk.notes
  // Declined before advising again, because `advise` leaves out the families in this list. It
  // grows with each change, so earlier refusals still hold.
  declined.push(...recommended.map(({ family }) => family))
  advise(world, talk)
}

/** What people say of the medicines that they were shown. */
const replies: [said: RegExp, reply: Reply][] = [
  [
    /怎么[吃服用贴喝]|用法|用量|(?<![了过好])几[次片粒]|[吃喝用]多少|空腹(?!血糖)|[早晚]上.{0,2}[吃服用贴喝]|饭前|饭后|^(现在|就|[我他她也]|孩子|宝宝|能|可以)+[吃喝用](可以)?吗[？?]*$/,
    explainUse,
  ],
  [/喝.{0,4}酒|酒.{0,2}喝/, '用药期间不要喝酒，停药后也请再等一周。'],
  [/包邮|邮费|运费|送到|送货|[天久候]能到|能到吗/, '同一家店满88元包邮，不满收取6元运费，偏远地区以结算页为准。一般二至四日送到。'],
  [/(?<!好)几天(?!没)|多久|忌口|开车|犯困|注意|副作用|不良反应|禁忌/, explainCare],
  [/多少钱|价格|贵|便宜/, '价格写在上面的药品卡上，点开可以看详情。'],
  [
    /(?<!要)不(要(?!紧)|想[吃用要买](?!东西)|喜欢)|换(一|个|种)|(有没有|[换要荐])(中成?|别的|其他的?)药|(中成?药|别的药?|其他的?药?)有?吗/,
    changeMedicine,
  ],
  [/一起(吃|用|服)|同时|没(有)?(好|效|用)|不(见好|管用)|还(是|在)?(很|有点)?([痛疼痒咳烧拉吐]|难受|不舒服)|(加|严)重/, `不要加量，也不要和别的药一起吃。没有好转或拿不准时，请先${DOCTOR}。`],
]

export const isFollowUp = (text: string) => replies.some(([said]) => said.test(text))

/** Answers whether he had something to say. */
export function followUp(world: World, talk: Conversation, text: string): boolean {
  const { offer, advised } = talk.notes
  // The order of `replies` decides: 喝酒要停几天 fits both the alcohol and the care pattern, and gets
  // the alcohol answer, which stands first.
  const reply = offer && replies.find(([said]) => said.test(text))?.[1]
  // A fixed sentence needs just an offer. The functions also need `advised`, which `advise` clears
  // while it still has a question.
  if (typeof reply === 'string') say(world, talk, reply)
  else if (reply && advised) reply(world, talk)
  else return false
  return true
}
