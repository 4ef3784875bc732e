/*
 * Updates what is known of a patient with each message he writes. The text is cut into clauses;
 * each is searched for an age, then tried as a short answer to the pending question, and only what
 * is no such answer is searched for symptoms, allergies and matters still open. There each step
 * leaves the next just the words it did not take, so their order counts. The caller's record stays
 * unchanged, so that both states can be compared afterwards.
 */
import { drugs } from '../drugGuide/drugs'
import { ageIn } from './age'
import { questionTo } from './asking'
import { signs } from './danger'
import { withoutDenied } from './denial'
import { objectionTo } from './health'
import { symptomsIn } from './symptoms'
import { mattersSaid, type Told } from './told'

const ALLERGY = /(?:^|对)([^对]{2,5}?)[类药也都]*过敏/
const FILLERS = '以上|上面|这些|情况|问题|(?<!别的|其他)病|任何|别的|其他|全部?|一个|都|也|应该|好像|可能|我|[的了啊呀哦吧呢啦哈～~]'
/**
 * The lookahead demands a 没, 无 or 否 somewhere, since fillers alone, such as 应该, deny nothing.
 */
const NOTHING = new RegExp(`^(?=.*[没无否])(没有?|没得|无|否|谢谢|[男女]性?|${FILLERS})+$`)
const SOMETHING = new RegExp(`^(?=.*[有是不记])(有(一?点|[一两几]个|吃)?|是|不太?(知道|清楚|确定|记得)|记不清|${FILLERS})+$`)
const UNIMPORTANT = /^(都|应该)?(不要紧|没事|没关系)[的了啊呀哦]*$/

/** What tells nothing of anybody's health. */
const IDLE = new RegExp(
  [
    'ok|收到|了解|不用|没?问题|看看|感谢|再见|拜拜|医生|药师|可以|(?<!不)行|好多了|辛苦|麻烦|已经|去?买[好了的]|下单|今天|昨[天晚]|前天|开始|早上|晚上|夜里|白天|最近|刚刚?|现在|[1-3一两二三几]天|有点儿?|有些|觉得|请问|怎么[办吃用服贴喝]|先?试试|知道|明白|不舒服|难受',
    '老公|老婆|爸爸?|妈妈?|爷爷|奶奶|儿子|女儿|闺女|[宝大二小]宝|小?孩子?|娃|老年?人|[男女]性|(?<!不)吃$|能[吃喝用]吗|男?女?朋友|同事|[弟妹哥姐]+|外?[侄甥孙][子儿]?|自己|别的|其他|[能该]?吃?什么药?|需要吃药|[买开]点?药|药物|没有?吃药|[想要买点续开起长来被总]+(?=·)|(?<!不)好',
    '[·.～~…“”"()（）、从我你您他她它的了呢吗吧啊呀哦嗯嘞滴哈是也都又还很就才有没无不在和跟给对谢男女史酸痛痒]',
  ].join('|'),
  'g',
)

/** Signs that no pharmacist deals with. */
export const isDangerous = (text: string) => new RegExp(signs).test(withoutDenied(text).rest)

const isKnown = (allergies: string) => drugs().some(({ family }) => family && objectionTo(family, { allergies, history: '', symptoms: [] }))

function hearComplaint(told: Told, clause: string, text: string) {
  const { rest: said, denied } = withoutDenied(text)
  const { symptoms, rest } = symptomsIn(said)
  told.symptoms = [...new Set([...told.symptoms, ...symptoms])]
  const withoutAllergy = rest.replace(ALLERGY, (words, allergy: string) => {
    // An allergy that no medicine is kin to stays in the text, where its 过敏 then raises a doubt
    // below.
    if (!isKnown(allergy)) return words
    told.allergies += `，${allergy}`
    return ''
  })
  const isClosed = (matter: string) => denied.includes(matter) || (matter === '过敏' && withoutAllergy !== rest)
  told.open = told.open.filter((matter) => !isClosed(matter))
  const unheard = withoutAllergy.replace(new RegExp(mattersSaid, 'g'), () => {
    told.doubt ??= clause
    return ''
  })
  // Whatever is left after the idle words was not understood, and the whole clause is kept.
  if (unheard.replace(IDLE, '')) told.unclear.push(clause)
}

/** Takes up what somebody says, also to the question that follows from what he has said before. */
export function hear(before: Told, text: string): Told {
  const question = questionTo(before)
  // The age starts empty so that only ages from this text compete for the lowest; the earlier one
  // returns at the end if none was told.
  const told = { ...structuredClone(before), age: undefined as number | undefined }
  for (const clause of text.split(/[，,。;；！!？?\s😀-🙏👌👍]+/u)) {
    const [age, answer] = ageIn(clause)
    // A parent may tell his own age beside his child's.
    if (age !== undefined) told.age = Math.min(age, told.age ?? Infinity)
    // A bare 有 or 不清楚 doesn't say what there is, so it counts as a doubt; the first doubt is kept.
    if (question && SOMETHING.test(answer)) told.doubt ??= clause
    else if (question === 'matters' && NOTHING.test(answer)) told.open = []
    else if (UNIMPORTANT.test(answer)) told.unclear = question === 'unclear' ? [] : told.unclear
    else hearComplaint(told, clause, answer)
  }
  return { ...told, age: told.age ?? before.age }
}

/**
 * Words nobody understood are left out, as they alone change no advice.
 */
const factsOf = (told: Told) => JSON.stringify({ ...told, unclear: [] })

/** Whether somebody has told what may change the advice. */
export const isNews = (before: Told, after: Told) => factsOf(before) !== factsOf(after)
