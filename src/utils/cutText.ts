/** A text's beginning, `length` long at most. What people see as one sign, such as an emoji, is never taken apart. */
export const cutText = (text: string, length: number) =>
  text.slice(0, new Intl.Segmenter().segment(text).containing(length)?.index)
