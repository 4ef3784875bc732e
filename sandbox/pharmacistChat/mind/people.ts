/** Those for whom people ask, beside themselves. */
const people = {
  孩子: /孩子|小孩|儿童|宝宝|婴儿|儿子|女儿|孙子|孙女|娃/,
  父亲: /爸|父亲|公公|岳父/,
  母亲: /妈|母亲|婆婆|岳母/,
  老人: /爷爷|奶奶|外公|外婆|姥|老人/,
  爱人: /老公|老婆|丈夫|妻子|爱人|媳妇/,
  朋友: /朋友|同事|弟弟|妹妹|哥哥|姐姐/,
}

/** Who expects or nurses a child asks for herself. */
const HERS = /(肚子里|怀(?!里)|刚生)[^，。]{0,3}(宝宝|孩子)|有(宝宝|孩子)了|给(宝宝|孩子)喂母?[奶乳](?!粉)/g

export type Person = keyof typeof people | '自己'

/** For whom a text asks, if it says so. `complains`: it names what somebody feels. */
export function personIn(text: string, complains: boolean): Person | undefined {
  const told = text.replace(HERS, '')
  const named = (Object.keys(people) as (keyof typeof people)[]).find((person) => people[person].test(told))
  return named ?? (complains && text.includes('我') ? '自己' : undefined)
}

export const isAboutChild = (text: string) => people.孩子.test(text.replace(HERS, ''))
