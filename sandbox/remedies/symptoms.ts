import type { Family } from '../catalogue/family'
import { aisles } from '../drugGuide/data'
import { drugs } from '../drugGuide/drugs'
import { plain } from '../search/plain'

/** A child's cough is a cough: whom it troubles is told by his age. */
export const symptomOf = (words: string) => plain(words).replace(/宝宝|小孩|儿童|孩子/g, '').replaceAll('发热', '发烧')

/** 头也有点痛 is 头痛. */
export const spoken = (text: string) => symptomOf(text).replace(/(很|好|有点儿?|有些|也|又|还|挺)+(?=[痛痒干酸胀闷]|不舒服|难受)/g, '')

/** What a medicine helps against, the plainest first. */
export const complaintsOf = ({ words, drug }: Family) => [...words, ...(drug?.eases ?? [])].map(symptomOf)

/** What else people call it. Nothing may stand between these words that says more. */
const sayings: Record<string, string> = {
  痛经: '(例假|月经|姨妈)(来?了|期间|时|肚子|小腹)*痛',
  伤口: '[划割切擦蹭]破|[划切]伤|切到手|破皮',
  蚊虫叮咬: '[蚊虫]子?[咬叮]',
  扭伤: '扭[到了伤]脚?|崴[到了]?脚?',
  眼睛干: '眼睛?(干涩|疲劳)',
  流鼻涕: '[流清]*鼻[涕水]',
  鼻塞: '鼻子?(堵|塞|不通)',
  嗓子痛: '(嗓子|喉咙)(不舒服|难受|发炎)',
  胃痛: '胃(不舒服|难受)',
  咽痒: '(嗓子|喉咙)痒',
  发烧: '[高低]烧|发?烧[到了]|3[789](\\.\\d|度\\d?)度?',
  拉肚子: '闹肚子|拉了',
  腹胀: '肚子?胀',
  肌肉酸痛: '[全浑]身酸?痛',
  颈肩酸痛: '(脖子|颈椎?|肩膀)酸?痛',
  消化不良: '不消化',
  没胃口: '不想吃饭|没有?食欲',
  皮肤痒: '(身上|手|腿|胳膊|背)痒',
  咳嗽: '咳',
}

/** What people look for medicines by, but nobody names one for. */
const HABITS = ['看电脑', '隐形眼镜', '急救', '膏药', '虫子', '过敏', '晕车', '晕船', '痘痘']

function everydayWords() {
  const ofClasses = aisles.flatMap(({ classes }) => classes.flatMap(({ words }) => words.split(' ').map(symptomOf)))
  const ofGoods = drugs().flatMap(({ family }) => (family ? complaintsOf(family) : []))
  return [...new Set([...ofClasses, ...ofGoods])].filter((word) => word.length > 1 && !HABITS.includes(word))
}

let known: [symptom: string, said: string][] | undefined

/** The longest first, so that "偏头痛" is not heard as "头痛". */
export const names = () =>
  (known ??= [...Object.entries(sayings), ...everydayWords().map((word): [string, string] => [word, word])].sort(
    ([, one], [, other]) => other.length - one.length,
  ))

/** What somebody feels, in the order in which he tells it, and his text without that. */
export function symptomsIn(text: string) {
  const symptoms = new Set<string>()
  const rest = text.replace(new RegExp(names().map(([, said]) => said).join('|'), 'g'), (heard) => {
    symptoms.add(names().find(([, said]) => new RegExp(`^(${said})$`).test(heard))![0])
    return '·'
  })
  return { symptoms: [...symptoms], rest }
}
