/** In a pattern, `…` stands for a few signs of the same clause that deny nothing: 大便…黑 is also 大便有点发黑. */
export const pattern = (words: string) => words.replaceAll('…', '[^，,。;；、\\s\\d没不无]{0,6}')
