const CHILD = /孩子|小孩|儿童|宝宝|婴儿|娃|[孙子]女|(儿子|女儿|孙子)(?!\D{0,4}[2-9]\d岁)/
const OTHERS = /爸|(?<!姨)妈|爷爷|奶奶|公公|婆婆|外公|外婆|姥|老人|老公|老婆|朋友|同事|[弟妹哥姐]/

export const isAboutChild = (text: string) => CHILD.test(text)

export const MYSELF = '我'
export const A_CHILD = '孩子'

/** For whom a text asks, if it says so. `complains`: it names what somebody feels. */
export const personIn = (text: string, complains: boolean) =>
  isAboutChild(text) ? A_CHILD : (OTHERS.exec(text)?.[0] ?? (complains && /^[^他她]*我[^他她]*$/.test(text) ? MYSELF : undefined))
