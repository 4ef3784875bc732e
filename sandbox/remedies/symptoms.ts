import type { Family } from '../catalogue/family'
import { aisles } from '../drugGuide/data'
import { drugs } from '../drugGuide/drugs'
import { plain } from '../search/plain'
import { affirmed, deniable, placeOf } from './denial'

/** A child's cough is a cough: whom it troubles is told by his age. */
export const symptomOf = (words: string) => plain(words).replace(/宝宝|小孩|儿童|孩子/g, '').replaceAll('发热', '发烧')

/** What a medicine helps against, the plainest first. */
export const complaintsOf = ({ words, drug }: Family) => [...words, ...(drug?.eases ?? [])].map(symptomOf)

/** What people look for medicines by, though it troubles nobody. */
const HABITS = ['看电脑', '隐形眼镜', '急救', '膏药', '虫子']

function everydayWords() {
  const ofClasses = aisles.flatMap(({ classes }) => classes.flatMap(({ words }) => words.split(' ').map(symptomOf)))
  const ofGoods = drugs().flatMap(({ family }) => (family ? complaintsOf(family) : []))
  return new Set([...ofClasses, ...ofGoods].filter((word) => word.length > 1 && !HABITS.includes(word)))
}

type Saying = [said: string, symptom: string]

/** What says more than the names within it. */
const wider: Saying[] = [
  ['(姨妈|例假|月经|经期|生理期).{0,6}痛', '痛经'],
  ['(下面|下体|阴[部囊]|外阴|私密).{0,3}痒', '私处痒'],
  ['(尿|小便).{0,3}血|血尿', '尿血'],
  ['鼻子?[流出]血|流鼻血', '流鼻血'],
]

/** Looser ways to say it, looked for in what the names have left. */
const loose: Saying[] = [
  ['(喉咙?|嗓子)[^，。]{0,3}痒', '咽痒'],
  ['鼻[^，。]{0,3}痒', '鼻痒'],
  ['眼[^，。]{0,3}痒', '眼睛痒'],
  ['耳[^，。]{0,3}痒', '耳朵痒'],
  ['肚子?[^，。]{0,2}胀', '腹胀'],
  ['鼻[^，。]{0,3}(不通|堵|塞)', '鼻塞'],
  ['鼻[涕水]', '流鼻涕'],
  ['胸口?[^，。]{0,2}闷', '胸闷'],
  ['眼[^，。]{0,8}[干涩]', '眼睛干'],
  ['(脖子|颈椎?)[^，。]{0,2}[痛酸]', '颈肩酸痛'],
  ['[划割切刮磕擦蹭碰摔]破|[划切刮]伤|[切割划刮](到|了)?(手|一下)|口子|破皮', '伤口'],
  ['(嘴里|嘴巴|口腔|舌头?|舌尖)[^，。]{0,4}(溃疡|泡|烂|破)', '口腔溃疡'],
  ['不消化|吃多了|吃太多', '消化不良'],
  ['没有?(大便|排便|拉屎|上大?(号|厕所))|[上拉解]不出|大便.{0,2}[硬难]', '便秘'],
  ['没有?(胃口|食欲)', '没胃口'],
  ['崴|扭[到了]', '扭伤'],
  ['[牙智]齿?[^，。]{0,3}(痛|酸|发炎|肿)', '牙痛'],
  ['[蚊虫].{0,3}[咬叮]', '蚊虫叮咬'],
  ['[长冒].{0,2}痘', '痘痘'],
  ['睡不(好|踏实)|没睡好', '失眠'],
  ['扁桃体', '扁桃体炎'],
  ['闹肚子|窜稀|下泻|又拉|拉了.{0,3}次', '拉肚子'],
  ['眼睛?[^，。]{0,3}红', '眼睛红'],
  ['咳', '咳嗽'],
  ['烧(?![心烤伤])|3[89](\\.\\d)?(度|℃)', '发烧'],
  ['吐', '呕吐'],
  ['哑', '声音哑'],
  ['脚.{0,3}痒', '脚痒'],
  ['痒', '皮肤痒'],
  ['[手脚]麻', '手脚麻木'],
  ['嗓子|喉咙', '嗓子痛'],
  ['胃不好|胃出血', '胃病'],
  ['胃(?!口|镜)', '胃痛'],
  ['血压.{0,3}高', '血压高'],
  ['肚子', '肚子痛'],
  ['腿痛', '膝盖痛'],
]

let known: { symptom: string; said: RegExp }[] | undefined

/** The longest names first, so that "偏头痛" is not heard as "头痛". */
const symptoms = () =>
  (known ??= [
    ...wider,
    ...[...everydayWords()].sort((one, other) => other.length - one.length).map((word) => [word, word]),
    ...loose,
  ].map(([said, symptom]) => ({ symptom: symptom!, said: deniable(said!) })))

/** 头也有点痛 is 头痛. */
const FILLERS = /(很|好|有点儿?|有些|特别|非常|也|又|还|挺|一直|老是|总是)+(?=[痛痒干酸胀晕])/g
/** Medicines that he takes already are no wish for more, unless they run out. */
const TAKEN = /((吃|服|用)[了着过]|(在|天天|每天|长期|一直)(吃|服用?|用))[^，。,;；\s]{0,4}?(药|抗生素|头孢)/g
const REFILL = /续|复诊|再开|开(点|些)?药|[吃用快]完/

/** What somebody feels, not what he says he doesn't, in the order in which he tells it. */
export function symptomsIn(text: string): string[] {
  const told = affirmed(symptomOf(text)).replace(FILLERS, '')
  let rest = REFILL.test(told) ? told : told.replace(TAKEN, '，')
  const heard = new Map<string, number>()
  for (const { symptom, said } of symptoms()) {
    const place = placeOf(rest, said)
    if (place !== undefined && !heard.has(symptom)) heard.set(symptom, place)
    rest = rest.replace(said, (words) => '，'.repeat(words.length))
  }
  return [...heard].sort(([, one], [, other]) => one - other).map(([symptom]) => symptom)
}
