import type { Article } from '../../contract/records/article'

export interface SampleArticle extends Article {
  /** A number, or a key for the texts that the app itself links to. */
  id: number | string
}

/** Plain text to HTML: `## ` begins a heading, `- ` an entry of a list, any other line a paragraph. */
export const toHtml = (text: string) =>
  text
    .trim()
    .split('\n')
    .map((line) => line.trim())
    .filter(Boolean)
    .map((line) => {
      if (line.startsWith('## ')) return `<h3>${line.slice(3)}</h3>`
      return line.startsWith('- ') ? `<li>${line.slice(2)}</li>` : `<p>${line}</p>`
    })
    .join('')
    .replace(/(<li>.*?<\/li>)(?!<li>)/g, '$1</ul>')
    .replace(/(^|<\/ul>|<\/p>|<\/h3>)<li>/g, '$1<ul><li>')

export const article = (id: number | string, title: string, text: string): SampleArticle => ({
  id,
  title,
  content: toHtml(text),
})
