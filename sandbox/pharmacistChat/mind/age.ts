import { isAboutChild } from './people'

const GROWN_UP = 30

/** How long something lasts is told in months, too. */
const monthsIn = (text: string, isAsked: boolean) =>
  /(\d{1,2})个?月(大|龄)/.exec(text) ??
  (isAboutChild(text) ? /(?:[子宝儿女娃]|才|刚|现在|今年)(\d{1,2})个月(?!了)/.exec(text) : null) ??
  (isAsked ? /^(?:才|刚|现在|今年)?(\d{1,2})个月(?=$|[，。,;；\s])/.exec(text) : null)

/** A number that measures nothing else. */
const BARE = /(?<![\d./]|烧到?|体温|血压|血糖|[-到至~])(\d{1,3})(?![\d./]|\s*(度|℃|天|个|周|月|次|片|粒|袋|公斤|千克|斤|kg|点|分|小时|年|毫|ml))/

/** In years. A bare number counts when the question has been asked; the text's numbers are digits. */
export function ageIn(text: string, isAsked: boolean): number | undefined {
  const months = monthsIn(text, isAsked)
  if (months) return Number(months[1]) / 12
  const years = [...text.matchAll(/(\d{1,3})\s*多?(?:周?岁|歲)|今年(\d{1,3})(?=[了，]|$)/g)].map(([, years, number]) => Number(years ?? number))
  // A parent may tell his own age beside his child's.
  if (years.length) return isAboutChild(text) ? Math.min(...years) : years[0]
  if (!isAsked) return undefined
  if (/成年|成人|大人/.test(text)) return GROWN_UP
  const age = Number(BARE.exec(text)?.[1])
  return age < 120 ? age : undefined
}
