import { isAboutChild } from './people'

const GROWN_UP = 30

/** How long something lasts is told in months, too. */
const monthsIn = (text: string, isAsked: boolean) =>
  /(\d{1,2})个?半?月(?=大|龄|的?(宝|孩|婴|娃|小孩|女儿|儿子))/.exec(text) ??
  (isAboutChild(text) ? /(?:[子宝儿女娃]|才|刚|现在|今年)(\d{1,2})个月(?!了)/.exec(text) : null) ??
  (isAsked ? /^(?:才|刚|现在|今年)?(\d{1,2})个月(?=$|[，。,;；\s])/.exec(text) : null)

/** Of the youngest, parents count the days. */
const daysIn = (text: string, isAsked: boolean) =>
  /(\d{1,2})天大|出生.{0,2}?(\d{1,2})天/.exec(text) ?? (isAsked ? /^([2-9]\d)天$/.exec(text) : null)

/** A number that measures nothing else. */
const BARE = /(?<![\d./]|烧到?|体温|血压|血糖|[-到至~])(\d{1,3})(?![\d./]|\s*(度|℃|天|个|周|月|次|片|粒|袋|公斤|千克|斤|kg|点|分|小时|年|毫|ml))/

/** 72岁, 我爸72, 女儿5 */
const YEARS =
  /(\d{1,3})\s*多?(?:周?岁|歲)|(?:今年|[我爸妈爷奶公婆])(\d{2})(?=[了，。,\s]|$)|(?:今年|[子宝儿女娃])(1?\d)(?=[了，。,\s]|$)/g

/** In years. A bare number counts when the question has been asked; the text's numbers are digits. */
export function ageIn(text: string, isAsked: boolean): number | undefined {
  if (/满月|刚出生|新生儿/.test(text)) return 1 / 12
  const days = daysIn(text, isAsked)
  if (days) return Number(days[1] ?? days[2]) / 365
  const months = monthsIn(text, isAsked)
  if (months) return Number(months[1]) / 12
  const years = [...text.matchAll(YEARS)].map(([, ...said]) => Number(said.find(Boolean)))
  // A parent may tell his own age beside his child's.
  if (years.length) return isAboutChild(text) ? Math.min(...years) : years[0]
  if (!isAsked) return undefined
  if (/成年|成人|大人/.test(text)) return GROWN_UP
  const age = Number(BARE.exec(text)?.[1])
  return age < 120 ? age : undefined
}
