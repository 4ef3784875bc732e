const signs = '零一二三四五六七八九'
const TENS = /([二三四五六七八九]?)十([一二三四五六七八九]?)(?=周?岁|$)/g
const ONES = /[一二两三四五六七八九](?=周?岁)/g

const inDigits = (text: string) =>
  text
    .replace(TENS, (_, ten: string, one: string) => `${signs.indexOf(ten || '一')}${signs.indexOf(one || '零')}`)
    .replace(ONES, (sign) => `${signs.indexOf(sign.replace('两', '二'))}`)

const AGE = /(?:今年)?(\d{1,3})周?岁半?|^我?(?:今年)?(\d{1,3})了?(?=$|[没都无男女])/

/** An age in years, such as 30没有 begins with, and the text without it. */
export function ageIn(text: string): [age: number | undefined, rest: string] {
  const told = inDigits(text)
  const found = AGE.exec(told)
  return found ? [Number(found[1] ?? found[2]), told.replace(AGE, '')] : [undefined, text]
}
