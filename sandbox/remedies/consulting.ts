import type { Goods } from '../catalogue/goods'
import type { World } from '../world'
import { adviceFor, GROWN_UP } from './advice'
import { notUnderstood, reminder, whatFirst } from './asking'
import { hear, isDangerous, isNews } from './hearing'
import { isAboutChild } from './people'
import { kindOf, together } from './together'
import type { Told } from './told'

const EMERGENCY = '您描述的情况可能有危险，请不要等待线上回复，马上拨打120或去最近的急诊。'
const HOSPITAL = '到医院当面检查'
const ASKS = /[吗呢？?]|怎么|几[天次片粒]|多[久少]|还是|能不能|可不可以/

/** Who asks on has not gone yet. */
export const isFarewell = (text: string) => /谢谢|多谢|感谢|再见|拜拜/.test(text) && !ASKS.test(text)

/** One on prescription at most, and what goes with it. */
const medicinesFor = (world: World, told: Told) =>
  together([...adviceFor(world, told, 'doctor').slice(0, 1), ...adviceFor(world, told)], told.symptoms)

/** What he says to somebody who has his advice. `unheard`: what he has not understood of this text. */
function aftercare(goods: Goods, text: string, unheard: string[]) {
  if (isFarewell(text)) return `不客气，祝早日康复。有变化请重新问诊。${unheard.length ? reminder(HOSPITAL) : ''}`
  if (unheard.length) return notUnderstood(unheard, HOSPITAL)
  const { taboo, care } = kindOf(goods)
  if (ASKS.test(text)) return `用法用量见处方和说明书。用药前请先看清：${taboo}${care}${reminder(HOSPITAL)}`
  return '明白了。按刚才的建议先观察两到三天；如果加重或出现高热，请到医院面诊。'
}

type Finding =
  /** `isAdvised`: what he has named before holds. */
  | { says: string; isAdvised: boolean }
  | { goods: Goods; besides: Goods[]; symptoms: string[] }

/** What any doctor makes of a talk. `texts`: the complaint and what was said since. Whoever tells something new is advised anew. */
export function consult(world: World, record: Told, texts: string[]): Finding {
  if (isDangerous(texts.join('，'))) return { says: EMERGENCY, isAdvised: false }
  let told = record
  let isAdvised = false
  let unheard: string[] = []
  for (const [i, text] of texts.entries()) {
    const before = told
    told = hear(before, text)
    // A child's mother may tell her own age, as may a mother's daughter. Who is older needs more care.
    if (told.age! >= GROWN_UP) told.age = record.age! < GROWN_UP ? record.age : Math.max(record.age!, told.age!)
    isAdvised = (isAdvised || !whatFirst(before, HOSPITAL)) && !isNews(before, told)
    unheard = told.unclear.filter((clause) => !ASKS.test(clause))
    if (isAdvised) told = before
    const isForChild = told.age! < GROWN_UP || isAboutChild(text)
    if (isForChild && record.age! >= GROWN_UP) told.doubt ??= text
    if (i > 1 && !told.symptoms.length) told.doubt ??= told.unclear[0] ?? text
  }
  told.doubt ??= told.symptoms.find((one) => !medicinesFor(world, { ...told, symptoms: [one] }).length)

  const [goods, ...besides] = medicinesFor(world, told)
  const says = whatFirst(told, HOSPITAL) ?? (isAdvised && aftercare(goods!, texts.at(-1)!, unheard))
  return says ? { says, isAdvised } : { goods: goods!, besides, symptoms: told.symptoms }
}
