/** Somebody bears a medicine not, and has not said which. */
export const UNNAMED = '?'

const MEDICINES = '青霉素|头孢|磺胺|阿司匹林|布洛芬|阿莫西林'
/** One after the other: 青霉素类和头孢 */
const LISTED = `(?:${MEDICINES})(?:[类药、和跟及都也]|${MEDICINES})*`
const NAMED = new RegExp(`(?<!不|没|没有|未)对([^，。,;；]{1,12}?)[都也]?过敏史?|(?<!不|没|没有|无|对)(${LISTED})过敏史?`, 'g')
const NONE = new RegExp(`(没有?|无|不)对?(任何|什么|其他|别的|已知|发现|药物?|食物|类|${MEDICINES})*过敏史?|过敏.{0,2}(没有|无)`)
const SOME = /(?<!没)有(药物过敏|过敏史)|对(很多|好多|几种|一些|有些)?药物?过敏/

/** Alone between two commas, or beside the age: 30没有. */
const clause = (words: string) => new RegExp(`(?:^|[，。,;；\\s\\d岁])(${words})(?=$|[，。,;；！!\\s\\d])`)
const BARE_NO = clause('(应该|好像|目前|暂时|什么|都)*(没有?|无|否|不)[的了啊哦呢吧呀哈]*')
const BARE_YES = clause('有的?')
const BARE_NAME = clause(LISTED)

/**
 * What somebody does not bear; empty when there is nothing. A bare answer counts when the question has been asked.
 * `known`: what he has said before.
 */
export function allergiesIn(text: string, isAsked: boolean, known?: string): string | undefined {
  if (SOME.test(text)) return UNNAMED
  const named = [...text.matchAll(NAMED)].map(([, anything, medicines]) => anything ?? medicines)
  if (named.length) return named.join('、')
  if (NONE.test(text)) return ''
  if (!isAsked) return undefined
  if (known === UNNAMED && /^[^不没，。？?]{2,10}$/.test(text)) return text
  return BARE_NAME.exec(text)?.[1] ?? (BARE_YES.test(text) ? UNNAMED : BARE_NO.test(text) ? '' : undefined)
}

/** Who says that there is nothing else has not taken back what he has named. */
export function moreAllergies(known: string | undefined, told: string | undefined) {
  if (!known || known === UNNAMED || told === undefined) return told ?? known
  return [known, told].filter((names) => names && names !== UNNAMED).join('、')
}

/** An allergy to medicines is no complaint. */
export const withoutAllergies = (text: string) => text.replace(SOME, '，').replace(NAMED, '，').replace(NONE, '，')
