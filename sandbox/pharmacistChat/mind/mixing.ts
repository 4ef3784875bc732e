import type { DrugClass } from '../../drugGuide/data/drugClass'
import { drugs } from '../../drugGuide/drugs'
import { plain } from '../../search/plain'

const TOGETHER = /一起|一块|同时|同服|同用|混着|冲突|相克|再(吃|服|用)|酒/
const SALTS = /^(盐酸|硫酸氢?|苯磺酸|马来酸|琥珀酸|富马酸|枸橼酸|磷酸|酒石酸|草酸)/
const FORMS = /[钠钙钾]?(口服|缓释|控释|肠溶|分散|咀嚼|泡腾|混悬|软)*(片|胶囊|颗粒|滴剂|溶液|糖浆|液|散|丸)$/
/** What people call all medicines of a class. */
const SORTS = /药$|^(头孢|抗生素)$/

/** As people call a medicine: 氨氯地平 for 苯磺酸氨氯地平片. */
export const everydayName = (name: string) => name.replace(SALTS, '').replace(FORMS, '')

let known: [name: string, kind: DrugClass][] | undefined

/** Medicines as people call them, the longest names first. */
function everydayNames() {
  if (known) return known
  const kinds = new Map<string, DrugClass>()
  for (const { name, kind } of drugs()) {
    for (const said of [everydayName(name), ...kind.words.split(' ').filter((word) => SORTS.test(word))]) {
      if (said.length > 1 && !kinds.has(said)) kinds.set(said, kind)
    }
  }
  return (known = [...kinds].sort(([one], [other]) => other.length - one.length))
}

/** What to know before the medicines that a question names are taken together; nothing for other texts. */
export function mixingAdvice(text: string) {
  if (!TOGETHER.test(text)) return ''
  let rest = plain(text)
  const asked = new Map<DrugClass, string[]>()
  for (const [name, kind] of everydayNames()) {
    if (!rest.includes(plain(name))) continue
    rest = rest.replaceAll(plain(name), '，')
    asked.set(kind, [...(asked.get(kind) ?? []), name])
  }
  if (!asked.size) return ''
  const lines = [...asked].map(([{ mixing }, names]) => `${names.join('、')}：${mixing.replaceAll('先问药师', '先告诉我')}`)
  const first = text.includes('酒') ? '喝了酒不要吃药，吃药期间也不要喝酒。' : '一起吃之前，请先看看：'
  return [first, ...lines, '医生开的药不要自己停。现在哪里不舒服，用药人多大年龄？我帮您选合适的药。'].join('\n')
}
