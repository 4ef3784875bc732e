interface TextPart {
  text: string
  isMarked: boolean
}

/** Cuts a text where the searched words stand in it, in letters of any case. They come as they were typed. */
export function markedParts(text: string, words: string): TextPart[] {
  if (!words) return [{ text, isMarked: false }]
  const literally = new RegExp(`(${words.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')})`, 'gi')
  return text
    .split(literally)
    .map((part, index) => ({ text: index % 2 ? words : part, isMarked: index % 2 === 1 }))
    .filter((part) => part.text)
}

/** The same in clean HTML: only what it says is searched, so that no tag and no `&amp;` breaks. */
export function markWords(html: string, words: string) {
  const { body } = new DOMParser().parseFromString(html, 'text/html')
  const walker = document.createTreeWalker(body, NodeFilter.SHOW_TEXT)
  const texts: Text[] = []
  while (walker.nextNode()) texts.push(walker.currentNode as Text)
  for (const text of texts) text.replaceWith(...markedParts(text.data, words).map(toNode))
  return body.innerHTML
}

function toNode({ text, isMarked }: TextPart) {
  if (!isMarked) return text
  const mark = document.createElement('mark')
  mark.textContent = text
  return mark
}
