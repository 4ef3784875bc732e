/*
 * Writes the leaflet of a medicine as seven numbered sections of titled HTML paragraphs. What the
 * shop's goods say of components, effects and taboos comes before what the class says.
 */
import type { DrugSection } from '../../contract/records/drug'
import type { Drug } from './drugs'

/**
 * Splits behind each “。” and keeps it: “甲。乙。” becomes two paragraphs.
 */
const paragraphs = (text: string) =>
  text
    .split(/(?<=。)/)
    .filter(Boolean)
    .map((sentence) => `<p>${sentence}</p>`)
    .join('')

/**
 * The first match wins, so the order counts: a name with both “活菌” and “混悬” gets the advice to
 * keep it cold, not the one for liquids.
 */
function storage({ name }: Drug) {
  if (name.includes('胰岛素') || name.includes('鲁肽')) return '未开封时在2至8℃冷藏，不可冷冻。使用中的按说明书在室温下避光保存，约4周内用完。'
  if (name.endsWith('栓')) return '密封，避光，在阴凉处保存。高温天气放冰箱冷藏，不可冷冻。'
  if (name.includes('活菌')) return '多数须在2至8℃避光干燥处保存，以包装标示为准。'
  if (/滴眼液|滴眼凝胶|眼膏/.test(name)) return '密封，避光，在阴凉处保存。开封后4周内用完。'
  if (/口服液|糖浆|溶液|混悬|露|浆/.test(name)) return '密封，避光，置阴凉处。开封后尽快用完，出现沉淀或异味不要再用。'
  return '密封，在干燥、避光处保存，放在儿童拿不到的地方。'
}

/** Neither children nor pregnant or nursing women take any of these, whatever holds for the class. */
const POISONS = /罂粟壳|雄黄|朱砂/

/** The leaflet of a medicine: what holds for it alone, and what holds for its class. */
export function sectionsOf(drug: Drug): DrugSection[] {
  const { kind, family, functions, use, needsPrescription } = drug
  const buying = needsPrescription ? '本品为处方药，须凭医生处方购买和使用。' : '请按说明书或在药师指导下购买和使用。'
  const missed = kind.strictTimes
    ? '按说明书处理，拿不准马上问药师。'
    : '想起来就补上；快到下一次用药的时间就跳过，不要一次用两份。'
  // Tests the medicine's own text; false lets the advice of the class through below.
  const forbidden = POISONS.test(functions) && '禁用。'
  // A title whose text is missing or false is left out, as is the advice on missed doses unless
  // the medicine is swallowed. Its section and number remain.
  const sections: [name: string, ...content: [title: string, text?: string | false][]][] = [
    ['功效', ['功能主治', functions], ['成份', family?.drug?.component], ['药理作用', kind.works]],
    ['用法用量', ['用法用量', use], ['漏用了怎么办', /口服|吞服|冲服/.test(use) && missed]],
    ['不良反应', ['不良反应', family?.drug?.effects ?? kind.effects]],
    ['禁忌', ['禁忌', family?.drug?.taboo ?? kind.taboo]],
    ['注意事项', ['购买', buying], ['注意事项', kind.care], ['孕妇及哺乳期妇女', forbidden || kind.mothers], ['儿童', forbidden || kind.children]],
    ['相互作用', ['药物相互作用', kind.mixing]],
    ['贮藏', ['贮藏', storage(drug)]],
  ]
  return sections.map(([name, ...content], i) => ({
    id: i + 1,
    name,
    content: content.flatMap(([title, text]) => (text ? [{ title, desc: paragraphs(text) }] : [])),
  }))
}
