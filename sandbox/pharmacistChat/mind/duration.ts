import { isAboutChild } from './people'

const DAYS: Record<string, number> = { 天: 1, 周: 7, 星期: 7, 礼拜: 7, 月: 30, 年: 365 }
const LASTING = /(?<!孕|每)(\d+|半|几)个?多?(天|周(?!岁)|星期|礼拜|月|年)(?!大|龄|前)/g
/** Of a child these months may be its age. */
const AGE = /\d+个?月(?!了|多|没)/g

/** What people live with, and treat themselves each time. */
const COMING_BACK = /鼻炎|花粉|[脚足]|癣|眼睛?干/

/** A fever of more than three days, and anything else of three weeks, is for a doctor to look at. */
export function lastsTooLong(text: string, symptoms: string[]) {
  if (symptoms.length && symptoms.every((symptom) => COMING_BACK.test(symptom))) return false
  const limit = symptoms.some((symptom) => /烧|发热/.test(symptom)) ? 3 : 20
  const told = isAboutChild(text) ? text.replace(AGE, '') : text
  return [...told.matchAll(LASTING)].some(([, number, unit]) => (number === '半' ? 0.5 : Number(number) || 3) * DAYS[unit!]! > limit)
}
