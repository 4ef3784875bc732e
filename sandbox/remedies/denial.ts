/** 没有 directly before a word, or before a list of words that were taken out as denied: 没有胸闷、头晕. */
const NO = /(?<!有)(没有?|无|不|未)(对|任何|其他|别的|药物|食物|明显|出现)*(·+[、和或及])*$/

/** 过敏没有 */
const NO_AFTER = /^(都|也)?(没有?|无)[的了啊哦]*($|[，,。;；\s])/

/** Takes out what the words name, and tells `hear` of each whether it was denied. */
export function takeOut(text: string, words: RegExp, hear: (isDenied: boolean, said: string, place: number) => void) {
  let rest = text
  for (const { 0: said, index } of text.matchAll(words)) {
    const [before, after] = [rest.slice(0, index), rest.slice(index + said.length)]
    hear(NO.test(before) || NO_AFTER.test(after), said, index)
    rest = before + '·'.repeat(said.length) + after
  }
  return rest
}
