import type { Family } from '../catalogue/family'
import { aisles } from '../drugGuide/data'
import { drugs } from '../drugGuide/drugs'
import { plain } from '../search/plain'
import { affirmed, deniable, placeOf } from './denial'
import { loose, misspelt, wider } from './sayings'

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

let known: { symptom: string; said: RegExp }[] | undefined

/** The longest names first, so that "偏头痛" is not heard as "头痛". */
const symptoms = () =>
  (known ??= [
    ...wider,
    ...[...everydayWords()].sort((one, other) => other.length - one.length).map((word) => [word, word]),
    ...misspelt,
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
