/**
 * Turns Chinese numerals below one hundred into digits before a unit or where they stand alone; a
 * sign's index here is its value.
 */
const signs = '零一二三四五六七八九'
const valueOf = (sign: string) => Math.max(0, signs.indexOf(sign.replace('两', '二')))

const NUMERAL = /([一二两三四五六七八九]?)(十?)([一二三四五六七八九两]?)(?=个?多?(周?岁|月|度|℃|天|周|星期|礼拜|年)|(?<=(^|[，。,\s])[一二三四五六七八九十]+)($|[，。,\s]))/g

/** Writes ages, times and degrees in digits: 三十九度八 as 39度8. */
export const inDigits = (text: string) =>
  text
    .replace(NUMERAL, (said, tens: string, ten: string, ones: string) => {
      // Every part of the pattern is optional, so it can also match nothing just before a unit.
      if (!said) return said
      // 二十五 gives 2 * 10 + 5 = 25, and 十 alone counts as one ten.
      return String(ten ? (tens ? valueOf(tens) : 1) * 10 + valueOf(ones) : valueOf(tens || ones))
    })
    .replace(/(?<=\d度)([一二三四五六七八九])/g, (sign) => String(valueOf(sign)))
    .replace(/半岁/g, '6个月大')
