const CHILD = /(?<![男女])孩|儿童|[宝大二小]宝|婴儿|娃|小学生|[孙子]女|([男女]孩|儿子|女儿|闺女|孙子)(?!\D{0,4}[2-9]\d岁)/
const OTHERS = /爸|(?<!姨)妈|爷爷|奶奶|公公|婆婆|外公|外婆|姥|老年?人|老公|老婆|朋友|同事|[弟妹哥姐侄甥]/
/** Who calls a child so may have another. */
const ONE_OF_THEM = /[大二小]宝(?!宝)|[儿孙]子|女儿|闺女|孙女/
/** Of the child that was spoken of: 妈妈, and no 我妈. */
const PARENT = /(?<![我老爸妈])[爸妈]/

export const isAboutChild = (text: string) => CHILD.test(text)

export const MYSELF = '我'
const A_CHILD = '孩子'
const SOMEBODY = '他'

/** For whom a text asks; `before`: for whom the last one did, if it said so. `complains`: it names what somebody feels. */
export function personIn(text: string, complains: boolean, before: string) {
  const wasChild = isAboutChild(before)
  if (isAboutChild(text)) {
    const name = ONE_OF_THEM.exec(text)?.[0] ?? ''
    return wasChild && !(name && (ONE_OF_THEM.test(before) || name.endsWith('宝'))) ? before : A_CHILD + name
  }
  if (before === MYSELF && /^[他她](?![们说])/.test(text)) return SOMEBODY
  // A child's mother may tell of herself: 妈妈35岁.
  if (wasChild && !complains && PARENT.test(text) && !/[吃喝用几买要呢还那]/.test(text)) return before
  const isOwn = complains
    ? /^[^他她]*我[^他她]*$/.test(text) || (wasChild && /[2-9]\d岁/.test(text))
    : /(我|大人|成人)(自己|也|能|可以|现在|就|要|怎么|一次)*([吃喝]|用吗)/.test(text)
  return OTHERS.exec(text)?.[0] ?? (isOwn ? MYSELF : before)
}
