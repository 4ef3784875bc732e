const signs = '零一二三四五六七八九'
const ENDS = '[多几了左右吃]*、?(?=$|[没都也无男女])'
const TENS = new RegExp(`([二三四五六七八九]?)十([一二三四五六七八九]?)(?=[多几]?周?岁|${ENDS})`, 'g')
const ONES = /[一二两三四五六七八九](?=周?岁)/g
/** Whose age it is, and what makes it rough. */
const WHO = '(?:今年|年龄|[我他她的男女是给快刚满大概都小老家爸妈爷奶公婆外姥人朋友同事弟妹哥姐孩子儿童宝婴娃闺孙：:])*'
/** 85年的, and no 抽烟20年的. */
const BORN = new RegExp(`^${WHO}\\d*(\\d\\d)年(?:的|出?生的?)$`)

const inDigits = (text: string) =>
  text
    .replace(TENS, (_, ten: string, one: string) => `${signs.indexOf(ten || '一')}${signs.indexOf(one || '零')}`)
    .replace(ONES, (sign) => `${signs.indexOf(sign.replace('两', '二'))}`)
    .replace(BORN, (_, year: string) => `${(new Date().getFullYear() - Number(year)) % 100}岁`)

/** With 岁 anywhere, and else at the beginning, such as 我妈65, 30没有 or 大人. */
const AGE = new RegExp(
  `${WHO}\\d{1,3}[多几]?周?岁(?:[半多零左右]|[\\d一二两三四五六七八九十]+个月)*|^${WHO}(?:\\d{1,3}|大人|成人|成年人?)${ENDS}`,
)
export const ADULT = 18

/** An age in years, and the text without it. */
export function ageIn(text: string): [age: number | undefined, rest: string] {
  const told = inDigits(text)
  const found = AGE.exec(told)?.[0]
  return found ? [Number(/\d+/.exec(found)?.[0] ?? ADULT), told.replace(found, '')] : [undefined, text]
}
